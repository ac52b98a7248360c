/*
 * One journey in which the app is killed while a voice is being cloned, and the same clone is then
 * asked for again. The server's jobs stand still meanwhile, so the work can't be done before the
 * kill. In the end there must be one request, one voice and no second slot in use.
 */
import { recording } from '../server/testing/recording';
import { expect, journey } from './journey';

journey('a clone that the end of the app cuts off is one voice in one slot', async ({ person }) => {
  await person.opens();
  await person.signsIn();
  await person.taps('我');
  await person.taps('我的声音');
  await person.taps('未使用 使用');
  await person.taps('上传素材(支持音频、视频)');
  const chooser = person.page.waitForEvent('filechooser');
  await person.taps('从文件中选');
  const buffer = recording({ pitch: 120, syllablesPerSecond: 4 });
  await (await chooser).setFiles({ name: '爷爷.wav', mimeType: 'audio/wav', buffer });
  await person.sees('爷爷.wav');

  await person.server.holdJobs(true);
  await person.taps('克隆');
  await person.taps('选择语种');
  // The kill has to wait until the job's id is stored, for the reopened app can find the running
  // clone by it.
  await expect.poll(() => person.stored('ZB_VOICE_CLONE_PENDING_JOBS')).toContain('jobId');
  await person.kills();
  await person.reopens();

  await person.taps('我');
  await person.taps('我的声音');
  await person.taps('未使用 使用');
  await person.taps('爷爷.wav');
  await person.taps('克隆');
  await person.taps('选择语种');
  await person.sees(/克隆中\d+%/);
  await person.server.holdJobs(false);
  await person.sees('重置');

  expect(await person.server.requests('/zorbel/soul/v2/cloneVoice')).toHaveLength(1);
  const { voice } = await person.server.dump();
  expect(voice).toMatchObject([{ name: '爷爷', kept: 1 }]);
});
