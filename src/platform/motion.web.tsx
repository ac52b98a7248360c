import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

// What a browser gets for react-native-reanimated (metro.config.js sees to that): there, movement is
// plain CSS, and the library itself would be a quarter of the app's first script.

type Values = Record<string, unknown>;
type ViewProps = ComponentProps<typeof View>;

const AnimatedView = ({ style, ...props }: ViewProps) => (
  <View {...props} style={[style as unknown].flat(9).map(moving)} />
);
export default { View: AnimatedView };

export const css = { create: <Styles,>(styles: Styles) => styles };

export const cubicBezier = (...points: number[]) => `cubic-bezier(${points})`;

/** Each point is a value, or a value and its place in time. */
export const linear = (...points: (number | (number | string)[])[]) =>
  `linear(${points.map((point) => [point].flat().join(' '))})`;

export const useReducedMotion = () => reducedMotion;
const reducedMotion = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false;

const known = new Map<string, ViewProps['style']>();

/** A style that moves becomes a rule of the page's style sheet, once; others stay as they are. */
function moving(style: unknown): ViewProps['style'] {
  const values = style as Values | null;
  if (!values || !(values.animationName || values.transitionProperty)) {
    return style as ViewProps['style'];
  }
  const key = JSON.stringify(values);
  if (!known.has(key)) known.set(key, StyleSheet.create({ rule: ruleOf(values) }).rule);
  return known.get(key);
}

function ruleOf({ animationName, ...values }: Values): Values {
  const rule = Object.fromEntries(
    Object.entries(values).map(([name, value]) => {
      if (/(Duration|Delay)$/.test(name)) return [name, list(value, milliseconds)];
      return [name, name === 'transitionProperty' ? list(value, hyphenated) : value];
    }),
  );
  return animationName
    ? { ...rule, animationKeyframes: [animationName].flat().map(keyframes) }
    : rule;
}

const list = (value: unknown, each: (one: unknown) => unknown) => [value].flat().map(each).join();
const milliseconds = (time: unknown) => (typeof time === 'number' ? `${time}ms` : time);
const hyphenated = (name: unknown) =>
  String(name).replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

const keyframes = (moments: unknown) =>
  Object.fromEntries(
    Object.entries(moments as Record<string, Values>).map(([moment, { transform, ...values }]) => [
      moment,
      Array.isArray(transform) ? { ...values, transform: transform.map(step).join(' ') } : values,
    ]),
  );

function step(transform: Values) {
  const [name, value] = Object.entries(transform)[0]!;
  const isLength = typeof value === 'number' && name.startsWith('translate');
  return `${name}(${value}${isLength ? 'px' : ''})`;
}
