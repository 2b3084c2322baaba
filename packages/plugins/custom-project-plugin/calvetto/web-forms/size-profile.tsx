/*
 * Asks a sizing service whether the signed-in customer has a size on record for a garment's brand,
 * and draws a form bar whose title and button follow the answer. The component runs the check in
 * an effect, keeps the outcome in local state and gives the bar the address of the sizing page. A
 * positive answer is also written to the shared page state as isSizeSaved. In the other direction,
 * sizeModalOpen in that state opens or closes the bar from outside.
 */
import {useEffect, useState} from 'react';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {textOr} from '#/corvana-core/settings/readings';
import {usePageState} from '#/corvana-core/state/page-state';
import {getUser} from '#/corvana-core/state/user';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {request} from '#/platform/http';
import {asPhoneBrowser} from '../../../browser-identity';
import {calvettoSettings, JSON_FIRST} from '../settings';
import {type Garment, garmentOf, getBookingUrl} from './fields';
import {FormBar} from './form-bar';

type Profiles = Partial<Record<'fitProfiles' | 'guestProfiles', {brand?: string}[]>>;

/**
 * Garments carry the brand's name, profiles its code. The lookup is exact, so "tessaly" in lower
 * case finds no code and counts as not saved.
 */
const BRAND_CODES = new Map([
  ['Calvetto', 'CLV'],
  ['Tessaly', 'TSY'],
]);

const NOT_SAVED = {displayButton: false, fitSaved: false};

/** Whether the customer has been measured for this garment's brand. */
export async function isVorellaSaved({vendor = ''}: Garment, setState: (change: (state: AnyRecord) => void) => void) {
  const user = getUser();
  const settings = calvettoSettings();
  if (!user?.id || !settings.sizing_service_url) return NOT_SAVED;
  try {
    const {data} = await request<Profiles | null>('GET', `${settings.sizing_service_url}/sizing/v1/profile`, {
      query: {customerId: shopifyIdHelper(user.id, true), email: user.email},
      headers: {
        ...asPhoneBrowser(settings.storefront_url, settings),
        accept: JSON_FIRST,
        'content-type': 'application/json',
        requesttoken: textOr(settings.sizing_request_token, ''),
      },
    });
    if (!data || Object.keys(data).length === 0) return undefined;
    const code = BRAND_CODES.get(vendor);
    if (!code) return NOT_SAVED;
    // The lists are not merged: guest profiles count only when fitProfiles is missing or empty.
    // With fitProfiles [] and guestProfiles [{brand: 'TSY'}], a Tessaly garment is saved.
    const profiles = data.fitProfiles?.length ? data.fitProfiles : data.guestProfiles;
    if (!profiles?.some(({brand}) => brand === code)) return undefined;
    setState((state) => {
      state.isSizeSaved = true;
    });
    return {displayButton: true, fitSaved: true};
  } catch {
    // The failure names the address, and so the customer.
    console.warn('The size profile could not be read');
    return NOT_SAVED;
  }
}

const SAVED = {title: 'Your size is saved with us.', button: 'View / Edit'};
const UNKNOWN = {title: 'Create your size in just 30 seconds with our vorella technology.', button: 'Get Size'};

export function TimeSlotBooking({attributes, blockData}: BlockViewProps) {
  const setState = usePageState((state) => state.setState);
  const sizeModalOpen = usePageState((state) => Boolean(state.sizeModalOpen));
  const [isOpen, setIsOpen] = useState(false);
  // Starts as true, so the saved wording shows until the first answer. A negative answer turns it
  // false, which runs the effect below a second time; a second negative changes nothing and the
  // asking ends.
  const [isSaved, setIsSaved] = useState(true);
  const garment = garmentOf(attributes.blockItem);
  const [hasGarment, vendor] = [Boolean(garment), garment?.vendor];
  useEffect(() => setIsOpen(sizeModalOpen), [sizeModalOpen]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: an outcome that changes the flag is checked once more
  useEffect(() => {
    if (hasGarment) isVorellaSaved({vendor}, setState).then((outcome) => setIsSaved(Boolean(outcome?.fitSaved)));
  }, [hasGarment, vendor, setState, isSaved]);
  const uri = getBookingUrl('sizing', garmentOf(blockData) ?? {});
  return (
    <FormBar
      {...(isSaved ? SAVED : UNKNOWN)}
      uri={uri}
      isOpen={isOpen}
      setIsOpen={setIsOpen}
      alongWithFields={{sizeModalOpen: false}}
    />
  );
}
