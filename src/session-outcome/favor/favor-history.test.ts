/*
 * Runs the favor history against a small server in memory and follows a repair from the question
 * of its price to the new total. Dialogs are written to a list instead of shown, and the test
 * agrees by hand. That way it can look at the state between question and answer, and make single
 * server calls fail.
 */
import { changeLanguage } from '@/core/texts';
import { favorText, formatDetailTime } from './favor';
import { createFavorHistory, type FavorSurroundings } from './favor-history';

// The expected texts are Chinese, so the language has to be set first.
beforeAll(() => changeLanguage('zh-CN'));

/**
 * The change is stored as a plain 2; the minus in the expected "-2" comes from the result.
 */
const failed = {
  id: 5,
  result: 1 as const,
  duration: 25,
  favorChange: 2,
  createTime: '2025-03-08 21:40:05',
};

/**
 * The server hands out copies of tasks and agent, so a repair shows only after they are loaded
 * again.
 */
function history() {
  const agent = { id: 12, modelId: 12, favor: 10 };
  const tasks = [failed];
  const asked: string[] = [];
  let agree = () => {};
  const around = {
    server: {
      listFavorChange: async () => ({ data: [...tasks], total: tasks.length }),
      soulList: async () => ({ data: [{ ...agent }] }),
      price: async () => 5,
      balance: async () => '305',
      repair: async () => {
        tasks.pop();
        agent.favor += 2;
      },
    },
    alert: (...said: string[]) => asked.push(said.join(': ')),
    confirm: (title: string, message: string, onAgree: () => void) => {
      asked.push(`${title}: ${message}`);
      agree = onAgree;
    },
    announce: jest.fn(),
  };
  const favor = createFavorHistory(agent, around as unknown as FavorSurroundings);
  // Looks up agree when called, and so runs the answer to the latest question.
  return { ...favor, around, asked, agrees: () => agree() };
}
/**
 * Agreeing returns nothing to wait for; a timer lets the promises already under way finish first.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

test('a failure is bought back once its price is known and agreed to', async () => {
  const { list, state, startRepair, asked, agrees, around } = history();
  await list.load();
  const [record] = list.state.getState().items;
  expect([favorText(record!), record!.displayTime]).toEqual(['-2', '2025/03/08 21:40']);
  expect(formatDetailTime(record!.createTime)).toBe('2025/03/08\n21:40');

  // Two presses at once must lead to one question, and until it is agreed to the total stays at
  // 10.
  await Promise.all([startRepair(record!), startRepair(record!)]);
  expect(asked).toEqual(['修复好感度: 需要消耗内啡肽 5 / 余额 305']);
  expect(state.getState()).toEqual({ total: 10, busy: false });

  agrees();
  await settled();
  expect(list.state.getState().items).toEqual([]);
  expect(state.getState()).toEqual({ total: 12, busy: false });
  expect(around.announce).toHaveBeenLastCalledWith(expect.objectContaining({ favor: 12 }));
});

test('what cannot be repaired changes nothing and says why', async () => {
  const { list, startRepair, asked, agrees, around } = history();
  await list.load();
  const [record] = list.state.getState().items;
  // Without a duration there is no question, only the refusal, which is asked[0].
  await startRepair({ ...record!, duration: 0 });
  // The history has to read repair from the server object when it calls it, or this replacement
  // would have no effect.
  around.server.repair = () => Promise.reject(new Error('内啡肽不足'));
  await startRepair(record!);
  agrees();
  await settled();
  around.server.price = () => Promise.reject(new Error('Request timeout'));
  await startRepair(record!);
  // asked[1] is the question about the price and is left out. The server's own reason is passed
  // on, while a timeout becomes advice to check the network.
  expect([asked[0], asked[2], asked[3]]).toEqual([
    '无法修复',
    '修复失败: 内啡肽不足',
    '获取内啡肽失败: 请检查网络后重试',
  ]);
  expect(list.state.getState().items).toHaveLength(1);
});

// The sign follows the result, even for a change of zero, and a change that is already negative
// gets no second minus.
test.each([
  [1, 0, '-0'],
  [1, -2, '-2'],
  [0, 0, '+0'],
  [0, 3, '+3'],
] as const)('result %i with a change of %i shows %s', (result, favorChange, text) => {
  expect(favorText({ result, favorChange, displayTime: '' })).toBe(text);
});
