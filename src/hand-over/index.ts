export { type FirstRoute, forgetGuide, routesAfterGuide } from './guide-return';
