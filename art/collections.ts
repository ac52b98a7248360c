// Every collection of pictures, a line each; whoever draws a new one adds its line.
export { brandPictures } from './brand';
export { cards } from './cards';
export { characterPictures } from './characters';
export { companionPictures } from './companion';
export { cozyRoomPictures } from './cozy-room';
export { deskpetPictures } from './deskpet';
export { homelandPictures } from './homeland';
export { tabIcons } from './icons';
export { minePictures } from './mine';
export { smallMoods } from './moods';
export { portraits } from './people';
export { pokes } from './pokes';
export { roomPictures } from './room';
export { stickers } from './stickers';
export { studyRoomPictures } from './study-room';
export { zorbelPictures } from './zorbel-pictures';
