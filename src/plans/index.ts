export { type PlanWidgetItem, widgetItems } from './widget-items';
