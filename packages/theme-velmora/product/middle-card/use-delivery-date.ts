/** When the chosen variant would arrive at the saved pincode, and the way to another pincode. */
import {useEffect, useState} from 'react';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {trackBoth} from '../../analytics/track';
import {type EddPromise, getCityFromPinCode, useEdd, useEddPinCode} from '../../delivery/promise';
import {type DeliveryLabel, deliveryLabel} from '../../delivery/speed';
import {useSelectedVariant} from '../page-state';

export interface DeliveryDate {
  /** With its pincode. Empty while the shopper is asked for one. */
  city: string;
  arrival?: {adverb?: string; text?: string; label?: DeliveryLabel};
  /** The service can promise nothing for the place. */
  hasError?: boolean;
}

export const getCityTitleCased = (city = ''): string =>
  city.toLowerCase().replace(/(^| )\S/g, (beginning) => beginning.toUpperCase());

const placeOf = ({cpin, city}: EddPromise) => `${cpin}, ${getCityTitleCased(city ?? '')}`;

export function checkDeliveryDate(shown: DeliveryDate, promise: EddPromise | undefined): DeliveryDate {
  if (promise?.deliveryDate && promise.deliveryDay) {
    return {
      city: placeOf(promise),
      arrival: {adverb: promise.appMessageAdverb, text: promise.appMessage, label: deliveryLabel(promise)},
    };
  }
  if (!promise?.error) return shown;
  // The pincode can have been changed on another screen.
  const isElsewhere = shown.city && promise.cpin && !shown.city.startsWith(String(promise.cpin));
  return {city: isElsewhere ? placeOf(promise) : shown.city, hasError: true};
}

const refuse = () => tell(handleAction, 'Please enter a valid pincode');

export function useDeliveryDate() {
  const variant = useSelectedVariant()?.node;
  const [savedPincode, savePin] = useEddPinCode();
  const {data: promise} = useEdd({sku: variant?.sku, refetchInterval: 60_000, staleTime: 10_000});
  const [pincode, setPincode] = useState(savedPincode ?? '');
  const [shown, setShown] = useState<DeliveryDate>({city: ''});
  const [isEditing, setIsEditing] = useState(false);
  const [isChecking, run] = useBusy();

  // biome-ignore lint/correctness/useExhaustiveDependencies: two variants can share one SKU, and so one promise
  useEffect(() => setShown((before) => checkDeliveryDate(before, promise)), [variant?.id, promise]);

  async function lookUp() {
    if (pincode.length !== 6) return refuse();
    const place = await getCityFromPinCode(pincode);
    trackBoth('edd_checked', {pincode, location: 'pdp'});
    if (!place) return refuse();
    // The promise at hand is that of the saved pincode, and says nothing about another.
    setShown((before) => ({
      ...(pincode === savedPincode && checkDeliveryDate(before, promise)),
      city: `${pincode}, ${place.city ?? ''}`,
    }));
    savePin(pincode);
  }

  return {
    ...shown,
    pincode,
    setPincode,
    isEditing,
    isChecking,
    savePincode: () => run(lookUp).catch((error) => console.warn('The pincode could not be looked up:', error)),
    clearData() {
      setIsEditing(true);
      setShown(({hasError}) => ({city: '', hasError}));
    },
  };
}
