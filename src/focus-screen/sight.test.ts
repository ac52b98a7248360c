/*
 * Checks what `sightOf` puts in the window, with one row for each mix of companion, task picture
 * and task clip, given in that order before the expected result.
 */
import { getDefaultRoleAvatarSource } from '@/core/companion-media';
import { sightOf } from './sight';

const ada = {
  nickname: 'Ada',
  avatar: 'https://a.example/ada.png',
  avatarVideo: 'https://a.example/ada.mp4',
};
const zorbel = { nickname: '小Zorbel', avatar: '__local_zorbel_avatar__' };
/**
 * `at` has the shape of a picture source and `video` is the bare address, which also serves as
 * input for task pictures.
 */
const at = (name: string) => ({ uri: `https://a.example/${name}` });
const video = (name: string) => `https://a.example/${name}`;

// With both task strings empty the companion alone decides. One of them is enough to drop the
// companion's clip, while the portrait still fills in for a missing picture. 'sea.MOV?x=1' shows
// that capitals and a query don't stop an address from counting as a clip.
test.each([
  ['the app’s own companion is there himself', zorbel, '', '', null],
  [
    'others look in through the window',
    ada,
    '',
    '',
    { picture: at('ada.png'), video: video('ada.mp4') },
  ],
  [
    'a task brings its picture, and no clip of the companion’s',
    ada,
    video('sea.jpg'),
    '',
    { picture: at('sea.jpg'), video: null },
  ],
  [
    'a task’s clip plays over the portrait',
    ada,
    '',
    video('sea.MOV?x=1'),
    { picture: at('ada.png'), video: video('sea.MOV?x=1') },
  ],
  [
    'a picture in the place of the clip is a picture',
    ada,
    '',
    video('sea.png'),
    { picture: at('sea.png'), video: null },
  ],
  [
    'a task’s clip with the app’s own companion',
    zorbel,
    '',
    video('sea.mp4'),
    { picture: getDefaultRoleAvatarSource(), video: video('sea.mp4') },
  ],
  [
    'the mark of the app’s own clip is no address',
    { ...ada, nickname: 'Bo', avatarVideo: '__local_zorbel_avatar_video__' },
    video('sea.jpg'),
    '',
    { picture: at('sea.jpg'), video: null },
  ],
  ['a companion without any picture', { nickname: 'Bo' }, '', '', { picture: null, video: null }],
])('%s', (_, agent, preview, clip, expected) => {
  expect(sightOf(agent, preview, clip)).toEqual(expected);
});
