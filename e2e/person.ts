import { expect, type Locator, type Page } from '@playwright/test';
import type { SignInAnswer } from '@/core/api/accounts';
import type { PhoneInHand } from '@/platform/simulated-phone';
import { liveThrough } from './page-time';
import type { ServerInHand } from './server-in-hand';

type InPage<T> = {
  [Name in keyof T]: T[Name] extends (...args: infer Args) => infer Answer
    ? (...args: Args) => Promise<Awaited<Answer>>
    : never;
};

const CONTROLS = [
  'button',
  'link',
  'tab',
  'switch',
  'checkbox',
  'radio',
  'menuitem',
  'option',
] as const;

/** Somebody with a phone in hand, who finds things by the names that stand on the screen. */
export class Person {
  constructor(
    readonly page: Page,
    /** The server's test controls. */
    readonly server: ServerInHand,
  ) {}

  /** `window.phone`: home key, permissions, notifications, links, and what the phone shows. */
  readonly phone = new Proxy({} as InPage<PhoneInHand>, {
    get:
      (_, name: keyof PhoneInHand) =>
      async (...args: unknown[]) => {
        await this.page.waitForFunction(() => Boolean(window.phone));
        return this.page.evaluate(
          ([method, given]) => (window.phone[method] as (...args: unknown[]) => unknown)(...given),
          [name, args] as const,
        );
      },
  });

  async opens(path = '/') {
    await this.page.goto(path);
  }

  /** Taps a control by its name, else the text itself; the topmost where there are several. */
  async taps(name: string | RegExp) {
    const control = this.control(name);
    await control.or(this.text(name)).last().waitFor();
    await ((await control.count()) > 0 ? control : this.text(name)).last().click();
  }

  async sees(text: string | RegExp) {
    await expect(this.anything(text).first()).toBeVisible();
  }

  async seesNot(text: string | RegExp) {
    await expect(this.anything(text)).toHaveCount(0);
  }

  async types(field: string | RegExp, text: string) {
    const found = this.page.getByLabel(field).or(this.page.getByPlaceholder(field));
    await found.filter({ visible: true }).last().fill(text);
  }

  /** Lives through every tick of "00:05" or "1:30:00", which takes next to no time. */
  async waits(time: string) {
    await liveThrough(this.page, milliseconds(time));
  }

  /** Puts the phone away for so long; the app sleeps meanwhile. */
  async leavesTheAppFor(time: string) {
    await this.phone.toBackground();
    await this.page.clock.fastForward(milliseconds(time));
    await this.phone.toFront();
  }

  /** Swipes the app away. The phone itself goes on. */
  async kills() {
    const reloaded = this.page.waitForEvent('load');
    await this.phone.kill();
    await reloaded;
  }

  async reopens() {
    await this.taps(/打开 Velmora|Open Velmora/);
  }

  /** Signs in without the screens for it, and with the privacy policy accepted. */
  async signsIn(account = 'ada@example.com'): Promise<SignInAnswer> {
    const answer = await this.server.signIn(account);
    const { accessToken, ...user } = answer;
    if (this.page.url() === 'about:blank') await this.opens();
    await this.page.evaluate(
      ([token, record]) => {
        localStorage.setItem('KRUserAppToken', token);
        localStorage.setItem('ZB_USER_INFO', record);
        localStorage.setItem('ZB_PRIVACY_POLICY_AGREED', 'true');
      },
      [accessToken, JSON.stringify(user)] as const,
    );
    await this.page.reload();
    return answer;
  }

  /** Has focused on this before, so that a start doesn't ask for a task. */
  async remembers(task: string) {
    await this.stores('ZB_focus_last_target', JSON.stringify({ id: null, name: task }));
  }

  /** What the phone keeps for the app under this name. */
  stored(name: string) {
    return this.page.evaluate((key) => localStorage.getItem(key), name);
  }

  async stores(name: string, text: string) {
    await this.page.evaluate(([key, value]) => localStorage.setItem(key, value), [
      name,
      text,
    ] as const);
  }

  async isOn(tab: string) {
    const found = this.page.getByRole('tab', { name: tab, exact: true });
    await expect(found).toHaveAttribute('aria-selected', 'true');
  }

  /** What comes in, slides or fades while something is done; whatever breathes doesn't count. */
  async movements(during: () => Promise<void>) {
    // Movements take real time: minutes of the page's own may pass before the last one has begun.
    await this.page.waitForFunction(() =>
      document.getAnimations().every(({ playState, effect }) => {
        const { endTime } = effect!.getComputedTiming();
        return playState !== 'running' || endTime === Number.POSITIVE_INFINITY;
      }),
    );
    const seen = await this.page.evaluateHandle(() => {
      const moved: string[] = [];
      const note = ({ type, target }: Event) => {
        const element = target as Element;
        const breathes = getComputedStyle(element).animationIterationCount === 'infinite';
        if (!breathes) moved.push(`${type} ${element.outerHTML.slice(0, 200)}`);
      };
      document.addEventListener('transitionrun', note);
      document.addEventListener('animationstart', note);
      return moved;
    });
    await during();
    return seen.jsonValue();
  }

  private control(name: string | RegExp) {
    const [first, ...others] = CONTROLS.map((role) =>
      this.page.getByRole(role, { name, exact: typeof name === 'string' }),
    );
    return others.reduce<Locator>((all, one) => all.or(one), first!).filter({ visible: true });
  }

  private text(text: string | RegExp) {
    return this.page.getByText(text, { exact: typeof text === 'string' }).filter({ visible: true });
  }

  /** Pictures are seen by their names too. */
  private anything(text: string | RegExp) {
    return this.page.getByText(text).or(this.page.getByLabel(text)).filter({ visible: true });
  }
}

/** "05" seconds, "00:05" minutes and seconds, "1:30:00" hours too. */
function milliseconds(time: string) {
  return time.split(':').reduce((sum, part) => sum * 60 + Number(part), 0) * 1000;
}
