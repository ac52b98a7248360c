export const tabIcons = {
  home: {
    checked: require('./home_ic_home_checked.webp'),
    default: require('./home_ic_home_default.webp'),
  },
  plan: {
    checked: require('./home_ic_plan_checked.webp'),
    default: require('./home_ic_plan_default.webp'),
  },
  ta: {
    checked: require('./home_ic_ta_checked.webp'),
    default: require('./home_ic_ta_default.webp'),
  },
  mine: {
    checked: require('./home_ic_mine_checked.webp'),
    default: require('./home_ic_mine_default.webp'),
  },
} as const;

/** The sprout as it draws itself, in a space of 200 by 200: first the small leaf, then stem and leaf. */
export const brandMark = {
  outlines: [
    { d: 'M100 125C100 92 79 75 42 75C42 108 63 125 100 125', length: 175 },
    { d: 'M100 175V100C100 58 125 42 167 42C167 83 142 100 100 100', length: 279 },
  ],
  strokeWidth: 17,
  interior:
    'M100 125C100 92 79 75 42 75C42 108 63 125 100 125ZM100 100C100 58 125 42 167 42C167 83 142 100 100 100Z',
} as const;
