import { useState } from 'react';
import { lightAt } from './place';

/** The light of the hour in which a screen was opened; it doesn't change while someone reads. */
export const useLight = () => useState(() => lightAt(new Date().getHours()))[0];
