export { plansOfDay, planUniqueKey } from './plans-of-day';
export { isPlanOnDate } from './repetition';
