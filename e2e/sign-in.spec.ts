import { expect, journey } from './journey';

journey('a new person gets in by phone number', async ({ person, server }) => {
  await person.opens();
  await person.taps('同意');
  await person.phone.setSignIn('carrier', 'missing');
  await person.taps('计划');
  await person.taps('手机号登录/注册');
  await person.taps('确认');

  await person.types('手机号', '13812345678');
  await person.taps('继续');
  await person.sees('验证码已发送至 +86 138 1234 5678。');
  await person.types('验证码', server.codeFor('13812345678')!);

  await expect(person.page.getByRole('tab', { name: '计划' })).toHaveAttribute(
    'aria-selected',
    'true',
  );
});
