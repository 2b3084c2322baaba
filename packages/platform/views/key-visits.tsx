import type {KeyVisitsProps} from './types';

/** Phones have no Tab key. Whoever listens there is asked for with `useScreenReader`. */
export const KeyVisits = ({children}: KeyVisitsProps) => children;
