import { cubicBezier } from 'react-native-reanimated';

export type Weather = 'sunny' | 'rainy';

export const WEATHER_MS = 500;

/**
 * The weather turns by one value that eases out by the square. What happens between two of its
 * values gets exactly that stretch of the curve, so that every layer moves on its own.
 */
export function stretch(from: number, to: number) {
  const [begin, end] = [timeOf(from), timeOf(to)];
  const slope = (2 * (end - begin)) / (to - from) / 3;
  return {
    delay: WEATHER_MS * begin,
    milliseconds: WEATHER_MS * (end - begin),
    curve: [1 / 3, slope * (1 - begin), 2 / 3, 1 - slope * (1 - end)] as const,
  };
}

const timeOf = (value: number) => 1 - Math.sqrt(1 - value);

function fadesBetween(from: number, to: number) {
  const { delay, milliseconds, curve } = stretch(from, to);
  return {
    transitionProperty: 'opacity',
    transitionDelay: Math.round(delay),
    transitionDuration: Math.round(milliseconds),
    transitionTimingFunction: cubicBezier(...curve),
  } as const;
}

/** When each layer comes and goes, while the weather turns. */
const layers = {
  dry: { sunny: fadesBetween(0, 1), rainy: fadesBetween(0, 1), seen: { sunny: 1, rainy: 0 } },
  wet: { sunny: fadesBetween(0, 1), rainy: fadesBetween(0, 1), seen: { sunny: 0, rainy: 1 } },
  rain: {
    sunny: fadesBetween(0, 0.88),
    rainy: fadesBetween(0.12, 1),
    seen: { sunny: 0, rainy: 1 },
  },
  poem: {
    sunny: fadesBetween(0.82, 1),
    rainy: fadesBetween(0, 0.18),
    seen: { sunny: 1, rainy: 0 },
  },
  caption: {
    sunny: fadesBetween(0, 0.14),
    rainy: fadesBetween(0.86, 1),
    seen: { sunny: 0, rainy: 0.94 },
  },
};

/** The style of a layer in this weather, with its way there from the other one. */
export const inWeather = (layer: keyof typeof layers, weather: Weather) => [
  layers[layer][weather],
  { opacity: layers[layer].seen[weather] },
];

const skies = {
  sunny: { top: '#ABF2FF', bottom: '#FFFFFF' },
  rainy: { top: '#87A5AB', bottom: '#D5DFE1' },
};

export const getSkyTopColor = (weather: Weather) => skies[weather].top;
/** Also the colour of the screen itself. */
export const getSkyBottomColor = (weather: Weather) => skies[weather].bottom;
