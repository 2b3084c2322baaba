import {useState} from 'react';
import {knownAddresses, reloadAddressBook} from '#/commerce/addresses/book/address-book';
import {letOrdersWait} from '#/commerce/addresses/book/awaited';
import type {AddressEdge} from '#/commerce/addresses/book/mailing-address';
import {makeDefault} from '#/commerce/addresses/changes';
import type {useAddAddress} from '#/commerce/addresses/form/use-add-address';
import {addressText, beginChoice, choiceForCart} from '#/commerce/cart/delivery-address';
import {forThisCustomer} from '#/commerce/customer/same-customer';
import {extractShopifyId} from '#/commerce/shop/ids';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {getUser} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {pause} from '#/platform/time';
import {trackBoth} from '../../analytics/track';
import {leaveToCard} from '../../cart/address/address-upkeep';
import type {AddressFlowParams} from '../map-flow/pages';
import {useCustomerNumber} from '../records/chosen';
import {firstFault} from './rules';
import {addAccountAddress, lacksPetName, storePetName} from './service';
import {reopenAddressList} from './ways';

interface Origin extends AddressFlowParams {
  isCartPage?: boolean;
  /** Fields that fill others may still wait for an answer. */
  untilFilled(): Promise<void>;
  onAction: OnAction;
}

const PAUSE_BEFORE_LIST = 1000;

interface Saved {
  /** As the cart would have it. */
  text: string;
  /** What the list had before. */
  listed: string[];
  /** Nothing was chosen since, nor another one saved for the cart. */
  isStillWanted(): boolean;
}

const listedIds = () => knownAddresses()?.addresses?.edges.map(({node}) => node.id) ?? [];

/** The cart may have yet to take it. */
let latest: Saved | undefined;

/**
 * The cart takes the default address as soon as it opens, and must not find the list from before the save. Of two requests on a slow
 * line the store can have come to the earlier one last: the default is then put right first.
 */
async function bringToCart(saved: Saved): Promise<void> {
  if (saved.isStillWanted()) latest = saved;
  let isRead = await reloadAddressBook();
  // The store can list a new one late.
  for (let tries = 3; isRead && listedIds().every((id) => saved.listed.includes(id)) && tries > 0; tries--) {
    await letOrdersWait(pause(PAUSE_BEFORE_LIST));
    isRead = await reloadAddressBook();
  }
  const {addresses, defaultAddress} = knownAddresses() ?? {};
  const text = latest?.isStillWanted() ? latest.text : undefined;
  const isMeant = ({node}: AddressEdge) =>
    text ? addressText(node) === text : extractShopifyId(node.id) === choiceForCart()?.address;
  const meant = addresses?.edges.find(isMeant)?.node.id;
  if (meant && (!isRead || meant !== defaultAddress?.id)) {
    await makeDefault(meant);
    await reloadAddressBook();
  }
  // Who went back has had time to choose another one.
  if (saved.isStillWanted()) leaveToCard();
}

const goesToDefault = () => extractShopifyId(knownAddresses()?.defaultAddress?.id) === choiceForCart()?.address;

async function returnTo({isWeb, onSuccess, isCartPage, onAction}: Origin, isInFront: () => boolean, added?: Saved) {
  if (isWeb === true) return isInFront() ? onSuccess?.() : undefined;
  if (!isCartPage) {
    await pause(PAUSE_BEFORE_LIST);
    return isInFront() ? reopenAddressList(onAction) : reloadAddressBook();
  }
  if (added) await bringToCart(added);
  // A correction moves neither the cart nor the default, and the cart gets the new text by itself.
  else if ((await reloadAddressBook()) && goesToDefault()) leaveToCard();
  if (!isInFront()) return;
  await onAction({action: 'GO_TO_HOME'});
  await onAction({action: 'OPEN_CART', params: {updateCartPageStateRequired: true}});
}

/** Each customer is asked once. */
function usePetName(isEdit: boolean) {
  const customer = useCustomerNumber();
  const {answer: isAsked = false} = useAnswer(!isEdit && customer, lacksPetName);
  const [name, setName] = useState('');
  return {isAsked, name, setName};
}

/** The form stays, with all that was typed, until the address is saved. */
export function useFormSave({formDataNow, isEditAddress, addNewAddress}: ReturnType<typeof useAddAddress>, origin: Origin) {
  const pet = usePetName(isEditAddress);
  const [isDefault, setDefault] = useState(true);
  const [isSaving, oneAtATime] = useBusy();

  async function send(isInFront: () => boolean): Promise<boolean> {
    const formData = formDataNow();
    const {zip, id} = formData;
    if (isEditAddress) {
      trackBoth('address_edited', {zip, address_id: extractShopifyId(id)});
      return addNewAddress({...formData, email: formData.email.trim()}, {staysOnPage: true});
    }
    trackBoth('address_added', {zip});
    const isSaved = await forThisCustomer(() => addAccountAddress(getUser()?.id, {...formData, default: isDefault}));
    if (!isSaved) await tell(origin.onAction, SOMETHING_WENT_WRONG);
    else if (isSaved === true && !isInFront()) await tell(origin.onAction, 'Address Updated');
    return isSaved === true;
  }

  const save = () =>
    oneAtATime(async () => {
      const isInFront = pageInFront();
      const isStillWanted = beginChoice();
      await origin.untilFilled();
      const fault = firstFault(formDataNow());
      if (fault) return tell(origin.onAction, fault);
      const name = pet.isAsked && pet.name;
      if (name && (await forThisCustomer(() => storePetName(name))) === 'outdated') return;
      // The pincode could be corrected once more.
      await origin.untilFilled();
      const {province, country, ...typed} = formDataNow();
      const text = addressText({...typed, provinceCode: province, countryCode: country});
      const listed = listedIds();
      const saved = send(isInFront);
      if (origin.isCartPage) void letOrdersWait(saved);
      if (!(await saved)) return;
      await returnTo(origin, isInFront, isEditAddress ? undefined : {text, listed, isStillWanted});
    });

  return {pet, isDefault, toggleDefault: () => setDefault(!isDefault), isSaving, save};
}
