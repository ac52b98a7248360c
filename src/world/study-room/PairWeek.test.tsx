/*
 * Checks what PairWeek shows for an active and for an upcoming week, by counting the circles per
 * look and reading the texts as a user would.
 */
import { render, screen } from '@testing-library/react-native';
import { changeLanguage } from '@/core/texts';
import { PairWeek } from './PairWeek';
import type { StudyRoomResident } from './records';
import { resident } from './testing';

// The expected texts are Chinese, so the language has to be set before the first render.
beforeAll(() => changeLanguage('zh-CN'));

const shows = (fields: object) =>
  render(
    <PairWeek
      room={resident(301, fields) as StudyRoomResident}
      requiredMinutes={60}
      onChangeAvatar={() => {}}
    />,
  );
/**
 * The query variant returns an empty list where getAll would throw, so a count of 0 can be
 * expected.
 */
const daysLike = (look: string) => screen.queryAllByTestId(look).length;
const grown = () => screen.getByLabelText('今日有效专注', { exact: true }).props['aria-valuenow'];

test('on the third day, a full hour fills the third circle at once', () => {
  // 75 of 60 minutes would be 125 percent; the expected 100 pins the cap.
  shows({ todayMinutes: 75, cumulativeMinutes: 120 });
  expect([daysLike('day-done'), daysLike('day-today'), grown()]).toEqual([3, 0, 100]);
  screen.getByText('Ada 和 Nook 已自习 2 小时');
});

test('until then it has a ring', () => {
  // 20 of 60 minutes is 33.3 percent, read as 33.
  shows({ todayMinutes: 20 });
  expect([daysLike('day-done'), daysLike('day-today'), grown()]).toEqual([2, 1, 33]);
  screen.getByText('Ada 和 Nook 已自习 1.0 小时');
  expect(screen.queryByText(/当前第/)).toBeNull(); // nobody to compare with
});

test('a week to come tells when; only the own room shows its deposit', () => {
  shows({ challengeStatus: 'upcoming', isMine: true });
  screen.getByText('挑战将于 3月2日 开始');
  screen.getByText('挑战时间：3月2日—3月8日');
  screen.getByText('20 内啡肽 · 担保中');
  screen.getByLabelText('更换我的头像');
  expect(screen.queryByText('今日有效专注')).toBeNull();
});
