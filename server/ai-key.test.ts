/*
 * Plays the life of a person's own AI key through the calls: refused, checked, stored, removed,
 * and used for a companion's answers. The key check goes through the spied fetch, where each
 * queued answer serves one call, in order. Both tests write to the shared settings, so the first
 * save has to come before the secret is set.
 */
import { settings } from './settings';
import { all } from './store';
import { pair } from './testing/companion';
import { answers, playModel } from './testing/model';
import { person } from './testing/person';

const provider = jest.spyOn(globalThis, 'fetch');
const houseAi = { url: '', model: '', key: '' };

test('an AI key is taken once its provider knows it, and kept sealed', async () => {
  const who = await person();
  const save = (apiKey: string) => who.tries('/user/ai-key', { apiKey }, 'PUT');
  expect((await save('sk-secret-1234')).msg).toContain('AI_KEY_ENCRYPTION_NOT_CONFIGURED');

  const aiKeyService = { url: 'http://localhost/v1', model: 'any' };
  Object.assign(settings, {
    aiKeySecret: 'house',
    aiKeyService,
    aiKeyCheckUrl: 'http://localhost',
  });
  provider.mockResolvedValueOnce(new Response(null, { status: 401 }));
  expect((await save('sk-wrong')).msg).toContain('AI_KEY_INVALID');
  // No answer is queued: a key with signs outside printable ASCII is turned down before any fetch.
  expect((await save('sk-错')).msg).toContain('AI_KEY_INVALID');
  // A failed connection says nothing about the key, so it gives 502 and not AI_KEY_INVALID.
  provider.mockRejectedValueOnce(new Error('offline'));
  expect(await save('sk-secret-1234')).toMatchObject({ code: 502 });
  provider.mockResolvedValueOnce(new Response('{}'));
  // The key has 14 characters, at least the 12 from which the last four are shown.
  expect((await save('sk-secret-1234')).data).toMatchObject({
    configured: true,
    maskedKey: '••••1234',
  });

  const [row] = all<{ ai_key: Buffer }>('select ai_key from user where id = ?', who.id);
  expect(Buffer.from(row!.ai_key).toString('latin1')).not.toContain('secret');
  await who.asks('/user/ai-key', undefined, 'DELETE');
  expect(await who.asks('/user/ai-key', undefined, 'GET')).toMatchObject({ configured: false });
});

test('a key speaks for the companions of its owner alone', async () => {
  const model = await playModel();
  const { url } = settings.ai;
  // Without a house model, whatever reaches the model was asked with a person's own key.
  settings.ai = houseAi;
  Object.assign(settings, { aiKeySecret: 'house', aiKeyService: { url, model: 'own' } });
  model.plays(answers('先写小标题。'));

  const [owner, other] = [await pair(), await pair()];
  provider.mockResolvedValueOnce(new Response('{}'));
  await owner.asks('/user/ai-key', { apiKey: 'sk-secret-1234' }, 'PUT');
  const talk = (who: typeof owner) =>
    who.streams('/zorbel/poke/focus-dialogue/stream', {
      userMessage: '第三章怎么写',
      interactionType: 552,
    });
  await talk(other);
  expect(model.asked).toEqual([]);
  expect((await talk(owner)).at(-1)).toMatchObject({ text: '先写小标题。' });
  expect(model.asked).toMatchObject([{ key: 'Bearer sk-secret-1234', model: 'own' }]);

  // The stored key no longer opens under another secret, so the model isn't asked again and the
  // count stays at one.
  settings.aiKeySecret = 'another';
  await talk(owner);
  expect(model.asked).toHaveLength(1);
  model.ends();
});
