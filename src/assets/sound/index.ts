/** Scenes to work in. Each plays on into its own beginning. */
export const sceneSounds = {
  moon: require('./raw/moon.m4a'),
  rainy: require('./raw/rainy.m4a'),
  beach: require('./raw/beach.m4a'),
} as const;

/** Sounds that ship with the app, by the name under which they are played. */
export const rawSounds = {
  focus_success_good: require('./focus_success_good.mp3'),
} as const;
