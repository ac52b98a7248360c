import { currentRoute } from '@/core/navigation';

let engine: typeof import('@/focus-engine') | undefined;

/** The engine comes with the first need of it, not with the first screen. */
export async function loadEngine() {
  engine = await import('@/focus-engine');
  return engine;
}

const OUTCOMES = ['FocusLoading', 'FocusResult'];

/** From the preparation until the result has been seen nothing may lead people elsewhere. */
export function isInSession() {
  const name = currentRoute()?.name ?? '';
  // Without the engine no session runs, but it may just be coming.
  if (!engine) return name === 'MakeProgress' || OUTCOMES.includes(name);
  return engine.isWorking(engine.focusEngine.session.getState()) || OUTCOMES.includes(name);
}
