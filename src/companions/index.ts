export { AvatarWithFallback } from './AvatarWithFallback';
export {
  getCachedHomelandAction,
  getCachedHomelandFocusStatus,
  type HomelandAction,
  type HomelandFocusStatus,
  refreshHomelandAction,
  refreshHomelandFocusStatus,
} from './homeland-data';
export { loadCachedHomelandMetrics, refreshHomelandMetrics } from './homeland-metrics';
export { figureOf } from './house-figure';
