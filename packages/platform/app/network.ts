import type {Remove} from '../types';

/** Phones do not tell. Their shoppers mostly see to the network in the settings, and come back from there. */
export function onNetworkBack(_listener: () => void): Remove {
  return () => {};
}
