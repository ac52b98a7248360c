export const companionCard = {
  background: require('./agent_detail_card_bg.webp'),
  /** Scattered leaves, to be laid over the background. */
  texture: require('./agent_texture_basic.webp'),
} as const;
