export { sendUnsentReviews } from './reviews';
