/*
 * Holds the state behind the prescription card and runs its two changes, attaching and removing. A
 * chosen file goes from the picker to the backend, and the address that comes back is written to
 * the cart by attachPrescription. Both changes run through whileShowing, which sets the activity
 * and turns an error into a message, and through changeCart, which brings the page in line with
 * the stored cart. The status text is asked for again once a change has been tried.
 */
import {useState} from 'react';
import {getCart} from '#/commerce/cart/stored-cart';
import {showStoredCart} from '#/commerce/coupons/show-cart';
import {useCoreDispatch} from '#/corvana-core/state/core-dispatch';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {type PickedFile, pickDocuments, pickPhotos, takePhoto} from '#/platform/pickers';
import {runMutation} from '#/platform/query';
import {uploadToBackend} from '../backend/upload';
import type {PickSource} from '../design/picker-sheet';
import {getAppointmentStatusCart} from '../product/information/prescription/status';
import {useCartPrescription} from '../product/prescription-attribute';
import {getSettings} from '../settings/settings';
import {askForCamera} from '../shell/phone-settings';
import {attachPrescription, removePrescription} from './attach';

/**
 * The flag is both the key of the question and part of the request, so a new value asks the
 * backend again.
 */
function useStatusTexts(isUploaded: boolean) {
  const ask = async () => (await getAppointmentStatusCart(getSettings().prescriptionApiBaseUrl, isUploaded)).data?.msg;
  return useAnswer([isUploaded], ask, 'Error fetching appointment status:').lastAnswer;
}

/**
 * Gives undefined when the picker returns an empty list and also when it fails, so the caller has
 * one case for 'no file'. A source other than Camera or Gallery means documents.
 */
async function pick(source: PickSource): Promise<PickedFile | undefined> {
  try {
    if (source === 'Camera') return (await takePhoto({video: true}))[0];
    if (source === 'Gallery') return (await pickPhotos({video: true}))[0];
    return (await pickDocuments({types: ['image/*', '*/*']}))[0];
  } catch (error) {
    console.warn('No file could be picked:', error);
    askForCamera(error);
  }
}

export function usePrescription(onAction: OnAction) {
  const coreDispatch = useCoreDispatch();
  const attached = useCartPrescription();
  const [isBusy, run] = useBusy();
  // Keeps its value after the work has ended; isBusy decides whether it is shown.
  const [lastActivity, setActivity] = useState<'Uploading' | 'Removing'>();
  const [isSheetOpen, setSheetOpen] = useState(false);
  // Turns true after the first change, also a failed one, and stays so.
  const [hasChanged, setHasChanged] = useState(false);
  const texts = useStatusTexts(hasChanged);

  const whileShowing = (what: typeof lastActivity, work: () => Promise<void>) =>
    run(async () => {
      setActivity(what);
      try {
        await work();
      } catch (error) {
        console.error('The prescription was not changed:', error);
        tell(onAction, SOMETHING_WENT_WRONG);
      }
    });

  /** Also after half a change the page must show the cart as it is: the order is made of that. */
  const changeCart = (change: Promise<void>) =>
    change.finally(() => {
      showStoredCart({coreDispatch});
      setHasChanged(true);
    });

  async function attachFrom(source: PickSource): Promise<void> {
    // Noted before the picker opens, because the choice and the upload take time. If the stored
    // cart is another one by then, the file is not attached to it.
    const cartId = getCart()?.id;
    const file = await pick(source);
    if (!file) return;
    // Set only once there is a file, so the button is not replaced by a spinner while the shopper
    // is still choosing.
    setActivity('Uploading');
    setSheetOpen(false);
    // The cart is changing from here on: an order that did not wait would go without the prescription.
    await runMutation(['cart-prescription'], async () => {
      const url = await uploadToBackend(file);
      if (getCart()?.id !== cartId) throw new Error('The cart that it was meant for has gone');
      await changeCart(attachPrescription(url, onAction));
    });
    // Reached only when the upload and all of the cart's changes went through, as each failure
    // throws before it.
    tell(onAction, 'Prescription uploaded');
  }

  return {
    attached,
    activity: isBusy ? lastActivity : undefined,
    statusText: attached ? texts?.isAdded : texts?.isNotAdded,
    isSheetOpen,
    setSheetOpen,
    onPressAttachPrescription: (source: PickSource) =>
      attached
        ? onAction({action: 'OPEN_WEBVIEW', params: {title: 'Prescription', url: attached}})
        : // The button stays while the shopper chooses: the focus comes back to it.
          whileShowing(undefined, () => attachFrom(source)),
    // Needs no check of the cart's id, since the removal starts from the cart as it stands.
    remove: () => whileShowing('Removing', () => changeCart(removePrescription(onAction))),
  };
}
