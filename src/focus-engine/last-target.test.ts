/*
 * Checks which record a companion's last task is loaded from, what the session shows and what is
 * stored afterwards. Each case fills the storage, sets the server's answer, runs `loadLastTarget`
 * and compares session and storage.
 */
import { getJson, setJson } from '@/core/storage';
import { loadLastTarget } from './last-target';
import { testEngine } from './test-engine';

const OWN = 'ZB_focus_last_target_5';
const SHARED = 'ZB_focus_last_target';
const agent = { id: 5, nickname: 'Ada' };
const none = { preview: '', video: '' };
const read = { id: 3, name: 'Read', preview: 'tree.jpg', video: '' };

// Columns: title, stored records, the server's media, what is shown, and what the companion's own
// record holds afterwards. The last defaults to what is shown; 'as before' means that nothing is
// written. Without an id the server isn't asked, so the shared record is copied unchanged, without
// the `id: null` that is shown.
test.each([
  ['its own record, never the shared one', { own: read, shared: { id: 9 } }, none, read, read],
  [
    'newer pictures of the server',
    { own: read },
    { preview: 'sea.jpg', video: '' },
    { ...read, preview: 'sea.jpg' },
  ],
  ['the shared record, with what the server has', { shared: read }, none, { ...read, preview: '' }],
  [
    'a picture that was kept as a clip',
    { own: { ...read, preview: '', video: 'a.jpg?x=1' } },
    none,
    { ...read, preview: 'a.jpg?x=1' },
    'as before',
  ],
  [
    'a shared record without an id',
    { shared: { name: 'Read' } },
    none,
    { id: null, name: 'Read', ...none },
    { name: 'Read' },
  ],
] as const)('a companion opens with %s', async (_, stored, media, shown, kept: unknown = shown) => {
  const { own = null, shared = null } = stored as Record<string, object>;
  await Promise.all([setJson(OWN, own), setJson(SHARED, shared)]);
  const engine = testEngine();
  engine.server.getTargetVideo.mockResolvedValue(media);
  engine.session.setState({ agent });

  await loadLastTarget(engine);

  const {
    targetId: id,
    target: name,
    targetPreview: preview,
    targetVideo: video,
  } = engine.session.getState();
  expect({ id, name, preview, video }).toEqual(shown);
  expect(await getJson(OWN)).toEqual(kept === 'as before' ? own : kept);
  expect(await getJson(SHARED)).toEqual(shared);
});

test('an answer about a task that is no longer chosen changes nothing', async () => {
  await setJson(OWN, read);
  const engine = testEngine();
  engine.session.setState({ agent });
  // The choice changes while the server is being asked. The record with id 3 is already shown, so
  // the second `show` finds id 4, answers false, and neither session nor storage takes the new
  // picture.
  engine.server.getTargetVideo.mockImplementation(async () => {
    engine.session.setState({ target: 'Write', targetId: 4, targetPreview: '' });
    return { preview: 'sea.jpg', video: '' };
  });

  await loadLastTarget(engine);

  expect(engine.session.getState()).toMatchObject({ target: 'Write', targetPreview: '' });
  expect(await getJson(OWN)).toEqual(read);
});
