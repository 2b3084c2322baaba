/** When a variant would arrive at the shopper's pincode, and the way to another pincode. */
import {useEffect, useRef, useState} from 'react';
import {isPincode} from '#/commerce/addresses/pincode';
import {joinParts} from '#/platform/values';
import {lookUpPincode} from '../addresses/location/pincode';
import {trackBoth} from '../analytics/track';
import type {EddPromise} from './edd-promise';
import {useEdd, useEddPinCode} from './promise';
import {type DeliveryLabel, deliveryLabel} from './speed';

export interface DeliveryDate {
  /** "110001, New Delhi". Empty while the shopper is asked for a pincode. */
  place: string;
  arrival?: {adverb?: string; text?: string; label?: DeliveryLabel};
  /** The service can promise nothing for the place. */
  hasError?: boolean;
}

interface Options {
  variant: {id?: string; sku?: string | null} | undefined;
  /** How the city of a promise is written. */
  writeCity?(city: string): string;
  /** Tells the shopper that there is no such pincode. */
  refuse(isTooShort: boolean): void;
}

export function usePincodeCheck({variant, writeCity = String, refuse}: Options) {
  const [saved, savePin] = useEddPinCode();
  const {data: promise} = useEdd({sku: variant?.sku, refetchInterval: 60_000, staleTime: 10_000});
  const [pincode, setPincode] = useState(saved ?? '');
  const [shown, setShown] = useState<DeliveryDate>({place: ''});
  const [isEditing, setIsEditing] = useState(false);
  const [isChecking, setIsChecking] = useState(false);
  const underWay = useRef<string>(undefined);
  /** From the tap on "Change pincode", or the first digit, until another one has been found. */
  const isFieldWanted = useRef(false);

  /** A look-up can end after another variant was chosen. */
  const newest = useRef(promise);
  newest.current = promise;

  const placeOf = ({cpin, city}: EddPromise) => joinParts([cpin, writeCity(city ?? '')]);

  function withPromise(before: DeliveryDate): DeliveryDate {
    const promise = newest.current;
    if (promise?.deliveryDate && promise.deliveryDay) {
      const arrival = {adverb: promise.appMessageAdverb, text: promise.appMessage, label: deliveryLabel(promise)};
      return {place: placeOf(promise), arrival};
    }
    if (!promise?.error) return before;
    // The pincode can have been changed on another screen.
    const isElsewhere = before.place && promise.cpin && !before.place.startsWith(String(promise.cpin));
    return {place: isElsewhere ? placeOf(promise) : before.place, hasError: true};
  }

  // Who chooses another variant wants to know when that one comes, also with the field open.
  const variantBefore = useRef(variant?.id);
  useEffect(() => {
    if (variantBefore.current && variantBefore.current !== variant?.id) isFieldWanted.current = false;
    variantBefore.current = variant?.id;
  }, [variant?.id]);

  // A promise that is renewed meanwhile must not take the field from under the shopper's finger.
  // biome-ignore lint/correctness/useExhaustiveDependencies: two variants can share one SKU, and so one promise
  useEffect(() => setShown((before) => (isFieldWanted.current ? before : withPromise(before))), [variant?.id, promise]);

  async function check(): Promise<void> {
    if (!isPincode(pincode)) return refuse(true);
    // A second tap asks nothing new.
    if (underWay.current === pincode) return;
    underWay.current = pincode;
    setIsChecking(true);
    const {place, hasFailed} = await lookUpPincode(pincode);
    // A slow answer must not save its pincode over one that was checked after it.
    if (underWay.current !== pincode) return;
    underWay.current = undefined;
    setIsChecking(false);
    if (hasFailed) return;
    trackBoth('edd_checked', {pincode, location: 'pdp'});
    if (!place) return refuse(false);
    isFieldWanted.current = false;
    // The promise at hand is that of the saved pincode, and says nothing about another.
    setShown((before) => ({...(pincode === saved && withPromise(before)), place: joinParts([pincode, place.city])}));
    savePin(pincode);
  }

  function type(digits: string): void {
    isFieldWanted.current = true;
    setPincode(digits);
  }

  function edit(): void {
    isFieldWanted.current = true;
    setIsEditing(true);
    setShown(({hasError}) => ({place: '', hasError}));
  }

  return {...shown, pincode, setPincode: type, isEditing, isChecking, check, edit};
}
