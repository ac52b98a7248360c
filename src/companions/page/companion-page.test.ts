/*
 * Drives the page's exported functions against a real store, with jest mocks standing in for the
 * server, the player and navigation. pageOf builds the page, a test taps it or tells it of a
 * change, and the assertions read the store and the mocks' calls. Fetching and playing go on after
 * a tap has returned, so tests that depend on them settle first. The last two tests check wording
 * and ownership without a page.
 */
import type { PokeReply } from '@/core/api';
import { getFixedT } from '@/core/texts';
import { agent } from '../home/test-home';
import { aboutCompanion, isOwnedBy, storyOf } from './about';
import {
  type CompanionPage,
  createPageState,
  type PageAgent,
  pokeOnPage,
  prepareLine,
  takeOver,
} from './companion-page';

/**
 * The tapping functions hand back no promise to wait for. One tick is enough because the mocks
 * settle at once.
 */
const settle = () => new Promise(process.nextTick);

function pageOf(shown: PageAgent, token: string | null = 'secret') {
  let line = 0;
  const page = {
    state: createPageState(shown),
    account: () => ({ token, userId: '10001' }),
    server: {
      poke: jest.fn(async (): Promise<PokeReply> => {
        // The number tells the fetches apart: 'sound 1' came from the first poke, 'sound 2' would
        // come from a second.
        line += 1;
        return { id: line, text: '', audio: `sound ${line}`, focusDialogueVisible: true };
      }),
    },
    player: { play: jest.fn(async () => {}), stop: jest.fn() },
    navigate: jest.fn(() => true),
    asking: false,
  } satisfies CompanionPage;
  return page;
}

test('a line that home has fetched is heard at the first tap, and the next one comes', async () => {
  const page = pageOf({ ...agent(7), audio: 'from home' });
  prepareLine(page);
  expect(page.server.poke).not.toHaveBeenCalled();
  // The first tap sets speaking before anything is awaited, so the second already finds it true
  // and plays nothing.
  expect([pokeOnPage(page), pokeOnPage(page)]).toEqual(['emoji', 'sticker']);
  await settle();
  expect(page.player.play.mock.calls).toEqual([[{ base64: 'from home' }]]);
  expect(page.state.getState().agent.audio).toBe('sound 1');
});

test('one line is fetched at a time, and a failure leaves the old one', async () => {
  const page = pageOf(agent(7));
  prepareLine(page);
  // prepareLine has set asking by now, so this tap's own fetch returns early and poke is counted
  // once.
  expect(pokeOnPage(page)).toBe('sticker');
  await settle();
  expect(page.server.poke).toHaveBeenCalledTimes(1);
  page.server.poke.mockRejectedValue(new Error('offline'));
  for (let i = 0; i < 2; i++) {
    expect(pokeOnPage(page)).toBe('emoji');
    await settle();
    // Nothing here reports the end of a sound; without this reset the second round would get a
    // sticker.
    page.state.setState({ speaking: false });
  }
  expect(page.player.play.mock.calls).toEqual([[{ base64: 'sound 1' }], [{ base64: 'sound 1' }]]);
});

test('a guest is led to the sign-in', () => {
  const page = pageOf(agent(7), null);
  prepareLine(page);
  expect(pokeOnPage(page)).toBeNull();
  expect(page.navigate).toHaveBeenCalledWith('Auth', { redirectToHomeAfterLogin: false });
  expect(page.server.poke).not.toHaveBeenCalled();
});

test('only what is told of this companion changes the page', () => {
  const page = pageOf(agent(7, { favor: 1 }));
  takeOver(page, { id: 8, favor: 30 });
  expect(page.state.getState().agent.favor).toBe(1);
  takeOver(page, { modelId: 7, favor: 2 });
  expect(page.state.getState().agent.favor).toBe(2);
});

test('a page tells what is known, and leaves out what is not', () => {
  const t = getFixedT('zh-CN');
  // modelId goes before id, hence ID 9 for companion 7.
  const known = agent(7, { modelId: 9, age: 0, relation: '邻居', favor: 3, soundName: '晚风' });
  expect(Object.values(aboutCompanion(known, t))).toEqual(
    ['Companion 7', 'ID 9', '声音模型：晚风', '# 0岁', '# 邻居', '好感度 3'], // 0 is an age
  );
  expect(Object.values(aboutCompanion({}, t))).toEqual([
    '未命名',
    '',
    '声音模型：-',
    '# 无',
    '',
    '好感度 0',
  ]);
  // With no intro of his own he gives a guest the default text, although he has a brief.
  const zorbel = { avatar: '__local_zorbel_avatar__', brief: 'His own' };
  expect(storyOf(zorbel, false, t)).toBe('His own');
  expect(storyOf(zorbel, true, t)).toMatch(/Velmora/);
});

test.each([
  [10001, '10001', true],
  [10002, '10001', false],
  [undefined, '10001', false],
  [10001, null, false],
])('a companion of %s can be edited by %s: %s', (owner, userId, expected) => {
  expect(isOwnedBy({ owner }, userId)).toBe(expected);
});
