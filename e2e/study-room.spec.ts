/*
 * One long journey through the study house: somebody is refused for want of endorphins, earns
 * them, pays the deposit and finds the room still held after a restart. Taps are mixed with direct
 * requests to the server, which create and complete the long focus session without its screens.
 */
import type { AgentRecord, Page } from '@/core/api';
import { expect, journey } from './journey';

journey(
  'a room is taken with a companion for one deposit, and is still there after the app was killed',
  async ({ person }) => {
    await person.signsIn();
    const { ask } = person.server;
    const { data } = await ask<Page<AgentRecord>>('/zorbel/soul/list');
    const entersTheHouse = async () => {
      await person.taps(/今天(还未|已)完成专注/);
      await person.taps('自习室');
      await person.sees('加入空房间 1002');
    };

    await entersTheHouse();
    await person.taps('规则');
    await person.sees('每期挑战从周一开始，到周日结束，共 7 个完整自习日。');
    await person.taps('知道了');
    await person.taps('加入空房间 1002');
    await person.sees('还差 20 内啡肽，再专注 100 分钟即可报名。');
    await person.page.keyboard.press('Escape');

    const task = { soulId: data[0]!.id, target: '写论文', duration: 120, timerMode: '2' };
    const { id } = await ask<{ id: number }>('/zorbel/task/create', task);
    // The clock moves between create and update, so the reported 7200 seconds match the 120
    // minutes. The refusal named 100 minutes for 20, and at that rate 120 minutes give 24, enough
    // for the deposit.
    await person.leavesTheAppFor('2:00:00');
    await ask('/zorbel/task/update', { id, result: 0, actualDurationSecond: 7200, lastChat: '' });
    await person.taps('返回');
    await person.taps('自习室');
    await person.taps('加入空房间 1002');
    await person.taps('提交 20 内啡肽担保');
    await person.waits('00:02');
    await person.sees(/挑战时间：3月9日—3月15日/);
    await person.taps('确定');

    await person.kills();
    await person.reopens();
    await person.taps(/今天(还未|已)完成专注/);
    await person.taps('自习室');
    await person.taps('加入空房间 1101');
    await person.taps('查看我的房间');
    await person.sees('20 内啡肽 · 担保中');
    const { ledger } = await person.server.dump();
    // A second room was tapped after the restart, yet the deposit may be booked only once.
    expect(ledger!.filter(({ reason }) => reason === 'seat')).toHaveLength(1);
  },
);
