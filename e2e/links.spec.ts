/*
 * Delivers links to the app in different states: signed in, as a guest, during a session, in the
 * permission guide and closed. Each journey then checks which tab is open. Several also wait or
 * restart afterwards, because a target that is kept for later must be used once and then
 * forgotten.
 */
import { expect, journey } from './journey';

journey('a link opens the place that it names', async ({ person }) => {
  await person.signsIn();
  // The order matters: the unknown place comes after 我 and has to end there too. Coded paths are
  // read as well: %2Fprofile%2Fedit is /profile/edit.
  for (const [link, tab] of [
    ['zorbelrn://mine', '我'],
    ['zorbelrn://nowhere/7', '我'],
    ['zorbelrn://home', '首页'],
    ['zorbelrn://x?screen=%2Fprofile%2Fedit', '我'],
    ['zorbelrn://plan/list', '计划'],
    ['zorbelrn://focus/today?push_type=character_relationship_recall&message_id=m1', '计划'],
    ['zorbelrn://x?route=home', '首页'],
  ] as const) {
    await person.phone.deliverLink(link);
    await person.isOn(tab);
  }
  // Only one of the links carries a message_id, so exactly one opening is reported.
  await expect
    .poll(() => person.server.requests('/jpush/push_open'))
    .toMatchObject([{ body: { messageId: 'm1' } }]);
});

journey('a guest sees what is open to all, and signs in for the rest', async ({ person }) => {
  await person.opens();
  await person.taps('同意');
  await person.phone.deliverLink('zorbelrn://mine');
  await person.isOn('我');
  await person.phone.deliverLink('zorbelrn://login');
  await person.sees('邮箱登录/注册');
  await person.phone.deliverLink('zorbelrn://home');
  await person.isOn('首页');

  // Making a companion needs an account, so the guest meets the sign-in first, and one step back
  // from there ends at home.
  await person.phone.deliverLink('zorbelrn://agent/create?type=no_character_activation_recall');
  await person.taps('微信登录');
  await person.taps('确认');
  await person.seesNot('微信登录');
  await person.taps('返回');
  await person.isOn('首页');
});

journey('a plan link leads over the sign-in, and only once', async ({ person }) => {
  await person.opens('/?target=plan');
  await person.taps('同意');
  await person.taps('微信登录');
  await person.taps('确认');
  await person.isOn('计划');

  await person.waits('30:00');
  await person.taps('我');
  await person.taps('设置');
  await person.taps('退出登录');
  await person.taps('退出');
  await person.isOn('首页');
  // Leaves time for a late jump to the plans, which would happen if the target from the address
  // were still kept.
  await person.waits('00:03');
  await person.isOn('首页');
});

journey('a link that is tapped during a session waits for its end', async ({ person }) => {
  await person.signsIn();
  await person.remembers('写论文');
  await person.taps('一起进步');
  await person.taps('开始');
  await person.waits('10:00');
  await person.phone.deliverLink('zorbelrn://mine');
  await person.waits('00:02');
  await person.sees('放弃');
  // The link must not even bring up the question whether to give up.
  await person.seesNot('确定要放弃');

  // 10:00, 00:02 and 20:10 make 30:12, just past the end. The link is followed only after the
  // result has been closed.
  await person.waits('20:10');
  await person.sees('目标达成！');
  await person.taps('完成');
  await person.isOn('我');
});

journey('who leaves the permission guide by a link is not led back to it', async ({ person }) => {
  await person.signsIn();
  await person.remembers('写论文');
  await person.stores('ZB_focus_mode', '1');
  await person.taps('一起进步');
  // The missing permission is what puts the guide between the tap and the session.
  await person.phone.refuse('usage');
  await person.taps('开始');
  await person.sees('基础权限');
  await person.phone.deliverLink('zorbelrn://mine');
  await person.isOn('我');
  // A restart would lead back to the guide if the app still remembered it as unfinished.
  await person.kills();
  await person.reopens();
  await person.isOn('首页');
});

journey('a link and a plan reminder open the closed app at their place', async ({ person }) => {
  await person.signsIn();
  await person.kills();
  // Nothing is running now, so the link has to start the app and still be there once it is ready.
  await person.phone.deliverLink('zorbelrn://mine');
  await person.isOn('我');

  await person.phone.openPlanReminder();
  await person.isOn('计划');
});
