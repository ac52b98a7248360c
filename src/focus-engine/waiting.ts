export { pause, within } from '@/core/waiting';
