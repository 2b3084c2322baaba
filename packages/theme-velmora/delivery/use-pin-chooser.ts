import {useEffect, useRef, useState} from 'react';
import type {VariantEdge} from '#/commerce/product/product';
import {usePageState} from '#/corvana-core/state/page-state';
import type {OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {showAlert} from '#/platform/overlays';
import {trackBoth} from '../analytics/track';
import {unchecked, whileEditing, withPromise} from './chooser-state';
import {getCityFromPinCode, useEdd, useEddPinCode} from './promise';

export const PINCODE_LENGTH = 6;

export function usePinChooser(onAction: OnAction | undefined) {
  const variant = usePageState((page) => (page.variant as VariantEdge | undefined)?.node);
  const {data: promise} = useEdd({sku: variant?.sku, refetchInterval: 60_000, staleTime: 10_000});
  const [saved, savePin] = useEddPinCode();
  const [pincode, setPincode] = useState(saved ?? '');
  const [state, setState] = useState(unchecked);
  const newestCheck = useRef(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another variant is checked even if its promise is the same
  useEffect(() => setState((now) => withPromise(now, promise)), [promise, variant?.id]);

  async function check(): Promise<void> {
    if (pincode.length !== PINCODE_LENGTH) return void showAlert('Please enter a valid pincode');
    const turn = ++newestCheck.current;
    let city: string | undefined;
    try {
      city = (await getCityFromPinCode(pincode))?.city;
    } catch (error) {
      return console.warn('The pincode could not be looked up:', error);
    }
    // A slow answer must not save its pincode over one that was checked after it.
    if (turn !== newestCheck.current) return;
    if (city) {
      // The promise at hand is the saved pincode's; that of a new one follows.
      setState((now) => ({...withPromise(now, pincode === saved ? promise : undefined), location: `${pincode}, ${city}`}));
      savePin(pincode);
    } else {
      tell(onAction, 'Please enter valid pincode');
    }
    trackBoth('edd_checked', {pincode, location: 'pdp'});
  }

  return {...state, pincode, setPincode, check, edit: () => setState(whileEditing)};
}
