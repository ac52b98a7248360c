import { buildWeb } from '../scripts/project.mjs';

/** Journeys never walk through yesterday's app. */
export default function build() {
  if (!buildWeb()) throw new Error('The app could not be built');
}
