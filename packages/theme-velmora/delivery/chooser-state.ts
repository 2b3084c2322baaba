/** What the pincode chooser knows, and how a promise changes it. */
import type {EddPromise} from './promise';
import {type DeliveryLabel, deliveryLabel} from './speed';

export interface ChooserState {
  /** "110001, New Delhi". While it is empty, the shopper can type. */
  location: string;
  adverb: string;
  message: string;
  label?: DeliveryLabel;
  hasServiceError: boolean;
  focusesInput: boolean;
}

export const unchecked: ChooserState = {location: '', adverb: '', message: '', hasServiceError: false, focusesInput: false};

export function withPromise(state: ChooserState, promise: EddPromise | undefined): ChooserState {
  if (promise?.deliveryDate && promise.deliveryDay) {
    return {
      ...state,
      hasServiceError: false,
      location: `${promise.cpin}, ${promise.city}`,
      adverb: promise.appMessageAdverb ?? '',
      message: promise.appMessage ?? '',
      label: deliveryLabel(promise),
    };
  }
  // A place that is not served must not keep the date of the place before it.
  return promise?.error ? {...state, hasServiceError: true, message: '', label: undefined} : state;
}

export const whileEditing = (state: ChooserState): ChooserState => ({
  ...state,
  focusesInput: true,
  location: '',
  message: '',
  label: undefined,
});
