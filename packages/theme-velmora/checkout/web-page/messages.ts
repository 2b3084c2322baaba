/** What the shop's pages can ask of the app. */
import type {Action, AnyRecord} from '#/corvana-core/types';
import {isOnOrigin} from '#/corvana-screens/web-view/origins';
import {isRecord} from '#/platform/values/is-record';
import {trackBoth} from '../../analytics/track';
import {addAddress, backTo, editAddress, isAddressId} from './address-hand-off';
import {type BookingPayment, type BookingScreen, payForBooking} from './booking';
import {isTrusted} from './page-address';

/**
 * `loadedUrl` has two uses: it decides whether a message is heard, and it is the page to which an
 * address form leads back.
 */
export interface WebScreen extends BookingScreen {
  loadedUrl: string;
  setUnsaved(hasUnsavedChanges: boolean): void;
  /** From now on the shopper leaves without being asked. */
  stopAsking(): void;
  askToLeave(leave: () => void): void;
  showConfirmation(text: string): void;
  setTitle(title: string): void;
}

/**
 * Only the shape of a record is checked before this type is given, so the cases below convert or
 * test the fields they use.
 */
type PageMessage = BookingPayment & {type?: string; [field: string]: unknown};

/**
 * Valid JSON that is no record, such as 3 or "text", is dropped like text that cannot be parsed.
 */
function parsed(text: string): PageMessage | undefined {
  try {
    const message: unknown = JSON.parse(text);
    return isRecord(message) ? message : undefined;
  } catch {
    // Pages also post plain texts, the bridge's greeting among them.
    return undefined;
  }
}

/**
 * The result is handed back to be awaited, so a payment is over before an action of the same
 * message runs, and its failure is caught in handleMessage.
 */
function obey(message: PageMessage, screen: WebScreen): unknown {
  const onSuccess = backTo(screen.loadedUrl, screen.onAction);
  switch (message.type) {
    case 'NAVIGATION_STATE':
      // A missing field counts as no unsaved changes.
      return screen.setUnsaved(Boolean(message.hasUnsavedChanges));
    case 'SHOW_CONFIRMATION_ALERT':
      return screen.showConfirmation(String(message.message ?? ''));
    case 'NAVIGATE_TO_ADDRESS_PAGE':
      screen.stopAsking();
      return addAddress(onSuccess);
    case 'NAVIGATE_WITH_ADDRESS_ID':
      // The id is tested first, so that a refused one leaves the question on leaving in place.
      if (!isAddressId(message.addressId)) return undefined;
      screen.stopAsking();
      return editAddress(message.addressId, onSuccess);
    case 'SHOW_EXIT_ALERT':
      // The page itself is told of the choice to leave.
      return screen.askToLeave(() => screen.post({type: 'CONFIRM_EXIT'}));
    case 'INITIATE_PAYMENT':
      return payForBooking(message, screen);
    case 'ANALYTICS_EVENT':
      return typeof message.eventName === 'string' && trackBoth(message.eventName, message.eventProperties as AnyRecord);
    case 'PAGE_TITLE':
      return screen.setTitle(String(message.title ?? ''));
    default:
      return undefined;
  }
}

/** Only a trusted page is heard, and only while it stays on the origin that was loaded. Never rejects. */
export async function handleMessage({data, url}: {data: string; url: string}, screen: WebScreen): Promise<void> {
  const message = isTrusted(screen.loadedUrl) && isOnOrigin(url, [screen.loadedUrl]) ? parsed(data) : undefined;
  if (!message) return;
  try {
    await obey(message, screen);
    // The bridge's triggerAction sends no type: such a message passes through `obey` untouched and
    // takes effect here. Events and titles only report something, so an action attached to them is
    // ignored.
    const mayAct = message.type !== 'ANALYTICS_EVENT' && message.type !== 'PAGE_TITLE';
    if (mayAct && isRecord(message.actionParams)) await screen.onAction(message.actionParams as Action);
  } catch (error) {
    // A failure in `obey` also skips the action.
    console.warn('A message of the web page came to nothing:', error);
  }
}
