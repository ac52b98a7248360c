import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { accounts } from './accounts';
import { aiKey } from './ai-key';
import { companions } from './companions';
import { completions } from './completions';
import { config } from './config';
import { dialogue } from './dialogue';
import { files } from './files';
import { goals } from './goals';
import { greeting } from './greeting';
import { type App, type Call, refusal } from './http';
import { jobs } from './jobs';
import { kickstart } from './kickstart';
import { legal } from './legal';
import { lineVoices } from './line-voice';
import { planDetail } from './plan-detail';
import { planRules } from './plan-rules';
import { plans } from './plans';
import { providers } from './providers';
import { push } from './push';
import { focusRecords } from './records';
import { Refusal } from './refusal';
import { settings } from './settings';
import { statistics } from './statistics';
import { studyRoom } from './study-room';
import { targets } from './targets';
import { tasks } from './tasks';
import { testControl } from './test-control';
import { updates } from './updates';
import { voiceClones } from './voice-clones';
import { voiceResources } from './voice-resources';
import { voices } from './voices';

export const app: App = new Hono();

const calls: Call[] = [
  ...accounts,
  ...aiKey,
  ...companions,
  ...completions,
  ...config,
  ...dialogue,
  ...files,
  ...focusRecords,
  ...goals,
  ...greeting,
  ...jobs,
  ...kickstart,
  ...legal,
  ...lineVoices,
  ...planDetail,
  ...planRules,
  ...plans,
  ...providers,
  ...push,
  ...statistics,
  ...studyRoom,
  ...targets,
  ...tasks,
  ...updates,
  ...voiceClones,
  ...voiceResources,
  ...voices,
];

// The app may be served from elsewhere while it is developed; tokens travel in a header.
app.use(cors({ origin: '*', allowMethods: ['GET', 'POST', 'PUT', 'DELETE'], maxAge: 600 }));
if (settings.logCalls) {
  app.use(async (c, next) => {
    const start = performance.now();
    await next();
    const time = `${Math.round(performance.now() - start)} ms`;
    console.log(c.req.method, c.req.path, c.get('code') ?? c.res.status, time);
  });
}
if (settings.testControl) testControl(app);
for (const add of calls) add(app);

const unknown = new Refusal(404, '此功能暂不可用', 'This is not available yet');
app.all('/:area{user|zorbel|upload|jpush|test}/*', (c) => refusal(c, unknown));
