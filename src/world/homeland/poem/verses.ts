import type { Translate } from '@/core/texts';

/** About time spent in earnest, a few lines at a time. */
export const buildPoetryStaticChunks = (t: Translate): string[][] => [
  [t('是一点点，把注意力捡回来的时间。'), t('是无数次想分心，又多坐了一会儿。')],
  [t('我们多看了一页，'), t('我们多听了一句，')],
  [t('认真的时候，世界很安静，'), t('只有你和梦角，')],
  [t('这个世界诱惑很多，'), t('你要分心时，ta 会说：“我们再坚持一下”。')],
  [t('慢慢来，也没关系。')],
  [t('时间会记得，我们在认真生活这件事。')],
];

/** The poem begins with what everybody's minutes add up to. */
export function metricLine(metric: string, minutes: string) {
  const total = Number(metric.replaceAll(',', ''));
  const whole = new Intl.NumberFormat('en-US', { maximumFractionDigits: 0 });
  return `${metric.trim() && Number.isFinite(total) ? whole.format(total) : metric} ${minutes}`;
}

const LINE_MS = 650;
export const LEAVING_MS = 900;

/** Long lines stay longer. */
export const getPoetryHoldMs = (lines: string[]) =>
  Math.max(3500, Math.min(9000, 2200 + 45 * lines.join('').length));

interface Recital {
  /** So many lines are there. */
  onLine: (lines: number) => void;
  onLeaving: () => void;
  onEnd: () => void;
}

/** Says one verse after its own time; answers the function that breaks it off. */
export function recite(lines: string[], { onLine, onLeaving, onEnd }: Recital) {
  const said = lines.length * LINE_MS + getPoetryHoldMs(lines);
  onLine(1);
  const timers = [
    ...lines.slice(1).map((_, line) => setTimeout(onLine, (line + 1) * LINE_MS, line + 2)),
    setTimeout(onLeaving, said),
    setTimeout(onEnd, said + LEAVING_MS),
  ];
  return () => timers.forEach(clearTimeout);
}
