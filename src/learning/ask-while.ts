import type { StoreApi } from 'zustand';

/**
 * Asks again and again while something is being made, and begins anew when it is something else.
 * Answers the function that ends it.
 */
export function askWhile<State, Making>(
  state: StoreApi<State>,
  making: (now: State) => Making,
  ask: (making: NonNullable<Making>) => void,
  everyMs: number,
) {
  let timer: ReturnType<typeof setInterval> | undefined;
  let before: Making | undefined;
  const look = () => {
    const now = making(state.getState());
    if (now === before) return;
    before = now;
    clearInterval(timer);
    if (now) timer = setInterval(() => ask(now), everyMs);
  };
  look();
  const end = state.subscribe(look);
  return () => {
    end();
    clearInterval(timer);
  };
}
