import { settings } from './settings';
import { all } from './store';
import { person } from './testing/person';

const provider = jest.spyOn(globalThis, 'fetch');

test('an AI key is taken once its provider knows it, and kept sealed', async () => {
  const who = await person();
  const save = (apiKey: string) => who.tries('/user/ai-key', { apiKey }, 'PUT');
  expect((await save('sk-secret-1234')).msg).toContain('AI_KEY_ENCRYPTION_NOT_CONFIGURED');

  Object.assign(settings, { aiKeySecret: 'house', aiKeyCheckUrl: 'http://localhost/models' });
  provider.mockResolvedValueOnce(new Response(null, { status: 401 }));
  expect((await save('sk-wrong')).msg).toContain('AI_KEY_INVALID');
  provider.mockResolvedValueOnce(new Response('{}'));
  expect((await save('sk-secret-1234')).data).toMatchObject({
    configured: true,
    maskedKey: '••••1234',
  });

  const [row] = all<{ ai_key: Buffer }>('select ai_key from user where id = ?', who.id);
  expect(Buffer.from(row!.ai_key).toString('latin1')).not.toContain('secret');
  await who.asks('/user/ai-key', undefined, 'DELETE');
  expect(await who.asks('/user/ai-key', undefined, 'GET')).toMatchObject({ configured: false });
});
