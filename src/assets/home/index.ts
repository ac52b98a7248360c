/** What recent focus days have grown. */
export const gardenMoods = {
  gloomy: require('./garden_mood_01_gloomy.webp'),
  rainySad: require('./garden_mood_02_rainy_sad.webp'),
  frozen: require('./garden_mood_03_frozen.webp'),
  tired: require('./garden_mood_05_tired.webp'),
  neutral: require('./garden_mood_06_neutral.webp'),
  softSmile: require('./garden_mood_07_soft_smile.webp'),
  sunnyHappy: require('./garden_mood_08_sunny_happy.webp'),
  shyHappy: require('./garden_mood_09_shy_happy.webp'),
  excited: require('./garden_mood_10_excited.webp'),
  confettiHappy: require('./garden_mood_11_confetti_happy.webp'),
  fireworks: require('./garden_mood_12_fireworks.webp'),
} as const;

export type GardenMood = keyof typeof gardenMoods;

export const defaultCompanion = {
  avatar: require('./home_default_role_avatar.webp'),
  calm: require('./home_default_role_avatar_video_cover_zh.webp'),
  /** His head on a disc, for circles of 64 points and less. */
  head: require('./home_ic_zorbel_avatar.webp'),
} as const;

export const homePictures = {
  /** The garden button of somebody who hasn't signed in. */
  guestGarden: require('./home_ic_widget_color.webp'),
  /** 100 by 50 points. */
  pokeSticker: require('./home_ic_poke_sticker.webp'),
  /** 44 by 18 points, at the foot of a portrait. */
  travelling: require('./home_ic_travelling.webp'),
  /** 100 points square. */
  cosyRoom: require('./home_cozy_room_floating_labeled.webp'),
} as const;
