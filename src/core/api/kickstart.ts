import type { Id } from './wire';

export interface FocusKickstartRequest {
  soulId: Id;
  target: string;
  purpose: 'start' | 'stuck';
  /** How the user is right now, in their own words. */
  currentState: string | null;
  language: string | null;
}

export interface FocusKickstartStep {
  title: string;
  description: string;
}

export interface FocusKickstartResult {
  opening: string;
  steps: FocusKickstartStep[];
  rawStepsText: string;
}
