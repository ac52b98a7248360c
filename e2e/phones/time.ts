interface Timer {
  at: number;
  every: number | null;
  run(): void;
}

export type PhoneTime = ReturnType<typeof createTime>;

/** The phone's own time: it runs with ours, and `pass` lives through more of it in a moment. */
export function createTime(answered: () => Promise<unknown>) {
  const timers = new Map<number, Timer>();
  let ahead = 0;
  let ids = 0;
  const now = () => Date.now() + ahead;

  const set =
    (repeats: boolean) =>
    (run: (...args: unknown[]) => void, ms?: number, ...args: unknown[]) => {
      const wait = Math.max(1, Number(ms) || 0);
      timers.set(++ids, {
        at: now() + wait,
        every: repeats ? wait : null,
        run: () => run(...args),
      });
      return ids;
    };

  function runDue() {
    for (;;) {
      const [next] = [...timers].sort(([, a], [, b]) => a.at - b.at);
      if (!next || next[1].at > now()) return;
      const [id, timer] = next;
      if (timer.every) timer.at = now() + timer.every;
      else timers.delete(id);
      timer.run();
    }
  }
  const ticking = setInterval(runDue, 2);

  return {
    now,
    ahead: () => ahead,
    setTimeout: set(false),
    setInterval: set(true),
    clear: (id: number) => void timers.delete(id),
    async pass(ms: number) {
      for (const end = now() + ms; now() < end; ) {
        // A server that needs a moment must not look like one that needs a minute.
        await answered();
        const next = Math.min(end, ...[...timers.values()].map(({ at }) => at));
        ahead += Math.max(0, next - now());
        runDue();
      }
      await answered();
    },
    stop: () => clearInterval(ticking),
  };
}
