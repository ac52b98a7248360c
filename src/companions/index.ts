export { AvatarWithFallback } from './AvatarWithFallback';
