/** The way to the goals, 44 points round. */
export const goalGalaxy = require('./plan_goal_galaxy.webp');
