export { plansOfDay, planUniqueKey } from './plans-of-day';
export { isPlanOnDate } from './repetition';
export { type PlanWidgetItem, widgetItems } from './widget-items';
