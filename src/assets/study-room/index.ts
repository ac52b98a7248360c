export const studyRoomPictures = {
  /** 941 by 228, 1916 by 821 and 941 by 30: as wide as the window. */
  roof: require('./building-header.png'),
  floor: require('./floor-base.png'),
  ground: require('./building-footer.png'),
  /** By their place on a floor. */
  doors: [require('./door-warm.png'), require('./door-cool.png'), require('./door-neutral.png')],
  vacantDoor: require('./door-vacant.png'),
} as const;
