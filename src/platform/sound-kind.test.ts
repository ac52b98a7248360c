/*
 * Checks the ending found for three sounds: base64 turns `RIFF` into `UklGR…` and three zero bytes
 * into `AAAA`, while mp3 is the fallback.
 */
import { FOCUS_SUCCESS_SOUND_BASE64 } from '@/assets/sound/focus-success-sound';
import { soundKind } from './sound-kind';

test.each([
  ['a voice of the server', Buffer.from('RIFF....WAVE').toString('base64'), 'wav'],
  ['a recording of a phone', Buffer.from('\0\0\0\x1cftypM4A ').toString('base64'), 'm4a'],
  ['the tune of a reached goal', FOCUS_SUCCESS_SOUND_BASE64, 'mp3'],
])('%s goes into a file that phones play', (_, base64, ending) => {
  expect(soundKind(base64).ending).toBe(ending);
});
