export { type Light, lightAt, lights } from './lights';
export { Place } from './Place';
export { Hill } from './Surface';
