export { AvatarWithFallback } from './AvatarWithFallback';
export { HouseCharacter } from './HouseCharacter';
export { figureOf } from './house-figure';
