import type { APIRequestContext } from '@playwright/test';
import type { SignInAnswer } from '@/core/api/accounts';

export interface SeenRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  body: Record<string, unknown> | null;
  at: number;
}

export interface PlannedAnswer {
  path: string;
  times?: number;
  status?: number;
  body?: unknown;
  delayMs?: number;
  /** Ends the connection after that many bytes; 0 loses the whole answer. */
  cutAfter?: number;
}

export type ServerInHand = ReturnType<typeof takeServerInHand>;

/** The local server's test controls. */
export function takeServerInHand(request: APIRequestContext) {
  let token = '';
  const data = async <T>(method: 'get' | 'post' | 'delete', path: string, body?: unknown) => {
    const answer = await request[method](path, { data: body, headers: { token } });
    if (!answer.ok()) throw new Error(`${path} answers ${answer.status()}`);
    return (await answer.json()).data as T;
  };
  return {
    setTime: (now: number) => data('post', '/test/clock', { now }),
    /** What the app has asked so far, all of it or one path. */
    async requests(path?: string) {
      const seen = await data<SeenRequest[]>('get', '/test/requests');
      return seen.filter((call) => !path || call.path === path);
    },
    forgetRequests: () => data('delete', '/test/requests'),
    /** The next answers of a path fail, are late, or say something else. */
    answers: (plan: PlannedAnswer) => data('post', '/test/answer', plan),
    async signIn(account: string) {
      const place = { timezone: 'Asia/Shanghai', locale: 'zh-CN' };
      const answer = await data<SignInAnswer>('post', '/test/sign-in', { account, ...place });
      token = answer.accessToken;
      return answer;
    },
    /** Asks as the app would, for whoever signed in last. */
    ask: <T>(path: string, body: object = {}) => data<T>('post', path, body),
    /** Somebody scans the code that the app shows, or agrees to it in WeChat. */
    playWechat: (userId: number, step: 'scan' | 'confirm') =>
      data('post', '/test/wechat', { userId, step }),
    /** Long work stands still until it is let go. */
    holdJobs: (hold: boolean) => data('post', '/test/jobs', { hold }),
    dump: () => data<Record<string, Record<string, unknown>[]>>('get', '/test/dump'),
  };
}
