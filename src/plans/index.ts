export { isPlanOnDate, plansOfDay, planUniqueKey } from './plans-of-day';
export { type PlanWidgetItem, widgetItems } from './widget-items';
