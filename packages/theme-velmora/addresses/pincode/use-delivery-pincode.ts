/** The pincode for which delivery dates are told: guessed, taken from the default address, or typed. */
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {isPincode} from '#/commerce/addresses/pincode';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {cleverTap} from '#/platform/marketing';
import {useIsFocused} from '#/platform/navigation';
import {queryClient, useQuery} from '#/platform/query';
import {useRetries} from '#/platform/query/use-retries';
import {trackBoth} from '../../analytics/track';
import {ipData} from '../../backend/ip-location';
import {getCityFromPinCode, type PincodeDetails, useEddPinCode} from '../../delivery/promise';
import {getSettings} from '../../settings/settings';
import {lookUpPincode} from '../location/pincode';

/** A European postal code would be of no use here. */
const PINCODE_FOR_EUROPE = '560077';

const cityKey = (pincode: string | undefined) => ['velmora', 'pincode-city', pincode];
const hasPincode = () => Boolean(appStorageApi().getState().localPinCode);

/** The strips of all pages share one lookup for each pincode. */
function useCity(pincode: string | undefined): string | undefined {
  const {data} = useQuery({
    queryKey: cityKey(pincode),
    queryFn: async () => (await getCityFromPinCode(pincode ?? '')) ?? null,
    enabled: Boolean(pincode),
    staleTime: Number.POSITIVE_INFINITY,
  });
  const city = data?.city;
  useEffect(() => {
    if (city) void cleverTap.updateProfile({city, pincode});
  }, [city, pincode]);
  return city;
}

/** One strip guesses for all. */
let isGuessing = false;

interface Options {
  defaultAddress?: {zip?: string | null};
  /** A typed pincode has passed its check. */
  onAccepted(): void;
}

export function useDeliveryPincode({defaultAddress, onAccepted}: Options) {
  const [pincode, savePin] = useEddPinCode();
  const isGuessed = useAppStorage((state) => state.isAutoPincodeFetched === true);
  const [typed, setTyped] = useState('');
  const [isInvalid, setInvalid] = useState(false);
  const checks = useRef(0);

  function forgetTyped() {
    setTyped('');
    setInvalid(false);
  }

  function accept(known: string, place: PincodeDetails): void {
    queryClient.setQueryData(cityKey(known), place);
    savePin(known);
  }

  async function getCity(candidate: string): Promise<void> {
    const own = ++checks.current;
    if (!isPincode(candidate)) return setInvalid(true);
    trackBoth('edd_checked', {pincode: candidate, location: 'header'});
    const {place, hasFailed} = await lookUpPincode(candidate);
    if (own !== checks.current || hasFailed) return;
    if (!place) return setInvalid(true);
    accept(candidate, place);
    forgetTyped();
    onAccepted();
  }

  /**
   * It counts as made once all that had to be asked has answered. Outside Europe the first service may know no pincode. The
   * shopper may be typing one, or wait for its check: a guess ends neither.
   */
  async function guess(): Promise<void> {
    isGuessing = true;
    try {
      const {continent_code, postal} = await ipData.getIPData();
      if (hasPincode()) return;
      appStorageApi().setState({postalCode: postal});
      const guessed = continent_code === 'EU' ? PINCODE_FOR_EUROPE : (postal ?? '');
      const {place, hasFailed} = isPincode(guessed) ? await lookUpPincode(guessed) : {};
      if (hasFailed) throw new Error('Its place is not known');
      if (isPincode(guessed)) trackBoth('edd_auto_fetched', {pincode: guessed, location: 'header'});
      if (hasPincode()) return;
      appStorageApi().setState({isAutoPincodeFetched: true});
      if (place) return accept(guessed, place);
      setTyped((own) => own || guessed);
      setInvalid(true);
    } finally {
      isGuessing = false;
    }
  }

  const [retries, watch] = useRetries();
  const init = useEffectEvent(() => {
    if (defaultAddress) {
      if (defaultAddress.zip && (!pincode || isGuessed)) {
        appStorageApi().setState({localPinCode: defaultAddress.zip, isAutoPincodeFetched: false});
      }
    } else if (getSettings().enableAutoDetectZip && !pincode && !isGuessed && !isGuessing) {
      watch(guess()).catch((error) => console.warn('The pincode could not be guessed:', String(error)));
    }
  });
  const isFocused = useIsFocused();
  // Also behind another page, whose delivery dates wait for a pincode. One that is known there is the shopper's business.
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what `init` decides by
  useEffect(() => void ((isFocused || !pincode) && init()), [isFocused, pincode, isGuessed, defaultAddress, retries]);

  return {
    pincode,
    city: useCity(pincode),
    forgetTyped,
    /** For `SetPinCodeModal`. */
    entry: {pincode: typed, setPincode: setTyped, inValidPin: isInvalid, getCity},
  };
}
