/** The hour decides over the sky; lamp light means that we are working. */
export type Light = 'morning' | 'noon' | 'evening' | 'night' | 'lamp';

export interface Colours {
  wall: string;
  table: string;
  frame: string;
  sky: string;
  sun: string;
  farHill: string;
  nearHill: string;
  /** The hill in front, on which buttons stand. */
  hill: string;
}

const day = {
  wall: '#F1F5DA',
  table: '#FDFEF9',
  frame: '#FDFEF9',
  hill: '#F1F5DA',
};

export const lights: Record<Light, Colours> = {
  morning: { ...day, sky: '#FBE9CF', sun: '#F8CD8C', farHill: '#E9EDC4', nearHill: '#DAE5A2' },
  noon: { ...day, sky: '#DCEBE6', sun: '#FCE6C2', farHill: '#E2ECB4', nearHill: '#D3E093' },
  evening: {
    ...day,
    wall: '#F8EFDC',
    hill: '#F8EFDC',
    sky: '#F8CD8C',
    sun: '#F1A64E',
    farHill: '#D9D69A',
    nearHill: '#C0C97A',
  },
  night: {
    ...day,
    wall: '#ECEEDF',
    hill: '#ECEEDF',
    sky: '#4E656B',
    sun: '#FCE6C2',
    farHill: '#44595A',
    nearHill: '#3A4C49',
  },
  lamp: {
    wall: '#40524C',
    table: '#344540',
    frame: '#5C6F66',
    sky: '#7E9A9D',
    sun: '#7E9A9D',
    farHill: '#6C8988',
    nearHill: '#5A7674',
    hill: '#2B3A36',
  },
};

/** The way of the sun over the window, 0 to 1; always where his sprout doesn't cover it. */
export const sunAt: Record<Light, number> = {
  morning: 0.24,
  noon: 0.36,
  evening: 0.14,
  night: 0.34,
  lamp: 0.5,
};

export function lightAt(hour: number): Light {
  if (hour < 5 || hour >= 20) return 'night';
  if (hour < 10) return 'morning';
  return hour < 16 ? 'noon' : 'evening';
}
