/**
 * The system's own choice of pictures and files opens within the app's window. On an iPhone that is
 * below whatever lies over the app, which makes way for so long.
 */
let open = 0;
const listeners = new Set<() => void>();

export const systemWindow = {
  isOpen: () => open > 0,
  onChange(run: () => void) {
    listeners.add(run);
    return () => {
      listeners.delete(run);
    };
  },
  async during<Result>(work: () => Promise<Result>): Promise<Result> {
    count(1);
    try {
      return await work();
    } finally {
      count(-1);
    }
  },
};

function count(more: number) {
  open += more;
  for (const run of [...listeners]) run();
}
