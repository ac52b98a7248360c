import type { Id } from './wire';

export interface FocusKickstartRequest {
  soulId: Id;
  target: string;
  purpose: 'start' | 'stuck';
  currentState: string;
  language: string;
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
