/** The pincode for which delivery dates are told: guessed, taken from the default address, or typed. */
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {isPincode} from '#/commerce/addresses/pincode';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {cleverTap} from '#/platform/marketing';
import {useIsFocused} from '#/platform/navigation';
import {queryClient, useQuery} from '#/platform/query';
import {trackBoth} from '../../analytics/track';
import {ipData} from '../../backend/ip-location';
import {getCityFromPinCode, useEddPinCode} from '../../delivery/promise';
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

let isGuessing = false;

/** Null when the service could not be asked, and the next page tries again. Outside Europe it may know no pincode. */
async function guessPincode(): Promise<string | null> {
  isGuessing = true;
  try {
    const {continent_code, postal} = await ipData.getIPData();
    if (hasPincode()) return null;
    appStorageApi().setState({isAutoPincodeFetched: true, postalCode: postal});
    return continent_code === 'EU' ? PINCODE_FOR_EUROPE : (postal ?? '');
  } catch (error) {
    console.warn('The pincode could not be guessed:', String(error));
    return null;
  } finally {
    isGuessing = false;
  }
}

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

  async function getCity(candidate: string, isGuess = false): Promise<void> {
    const own = ++checks.current;
    if (!isPincode(candidate)) return setInvalid(true);
    trackBoth(isGuess ? 'edd_auto_fetched' : 'edd_checked', {pincode: candidate, location: 'header'});
    const {place, hasFailed} = await lookUpPincode(candidate);
    if (own !== checks.current || hasFailed) return;
    if (isGuess && hasPincode()) return forgetTyped();
    if (!place) return setInvalid(true);
    queryClient.setQueryData(cityKey(candidate), place);
    savePin(candidate);
    forgetTyped();
    if (!isGuess) onAccepted();
  }

  const init = useEffectEvent(async () => {
    if (defaultAddress) {
      if (defaultAddress.zip && (!pincode || isGuessed)) {
        appStorageApi().setState({localPinCode: defaultAddress.zip, isAutoPincodeFetched: false});
      }
    } else if (getSettings().enableAutoDetectZip && !pincode && !isGuessed && !isGuessing) {
      const guess = await guessPincode();
      if (guess === null) return;
      setTyped((own) => own || guess);
      await getCity(guess, true);
    }
  });
  const isFocused = useIsFocused();
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what `init` decides by
  useEffect(() => void (isFocused && init()), [isFocused, pincode, isGuessed, defaultAddress]);

  return {
    pincode,
    city: useCity(pincode),
    forgetTyped,
    /** For `SetPinCodeModal`. */
    entry: {pincode: typed, setPincode: setTyped, inValidPin: isInvalid, getCity},
  };
}
