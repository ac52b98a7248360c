// Both phones' own bundles walk through the app, without a fault or a warning:
//   node --import tsx e2e/phones/run.ts build/phones
import { readdirSync } from 'node:fs';
import { startServer } from '../test-server';
import { openPhone } from './phone';
import { livesThroughASession, looksAtEachPlace } from './walk';

const [, , folder] = process.argv;

async function walksThrough(platform: 'android' | 'ios') {
  const began = Date.now();
  const scripts = `${folder}/_expo/static/js/${platform}`;
  // Takes the first entry, so the build should leave a single bundle in this folder.
  const bundle = `${scripts}/${readdirSync(scripts)[0]}`;
  const server = await startServer();
  const phone = openPhone({ platform, bundle, server: server.url });
  const hear = (error: unknown) => phone.fault(String((error as Error)?.stack ?? error));
  // Rejections that nobody in the app handles slip past the phone's guard and arrive here; without
  // a listener Node would end the process.
  process.on('unhandledRejection', hear);
  try {
    await livesThroughASession(phone, server.codeFor);
    await looksAtEachPlace(phone);
    const faults = phone.faults();
    if (faults.length) throw new Error(faults.join('\n'));
    console.log(`ok     the app on ${platform} (${Date.now() - began} ms)`);
    return true;
  } catch (error) {
    console.log(`FAILED the app on ${platform}: ${(error as Error).message}`);
    return false;
  } finally {
    // Removed before the other platform's run, whose rejections would otherwise be put down to
    // this phone as well.
    process.off('unhandledRejection', hear);
    phone.close();
    await server.stop();
  }
}

// The phones take turns. iOS runs even if Android failed, and the exit code is 0 only if both went
// through.
walksThrough('android').then(async (went) =>
  process.exit((await walksThrough('ios')) && went ? 0 : 1),
);
