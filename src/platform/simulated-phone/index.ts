import { createSimulatedPhone } from './simulated-phone';

export const phone = createSimulatedPhone({ storage: localStorage });
