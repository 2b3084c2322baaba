import type {Action} from '#/corvana-core/types';
import type {Shop} from '../../local-shop/shop';

export type Words = string | RegExp;

/** What the shopper does on the page. A text is the whole text of a view, or the name of a control; of several, the last counts. */
export type Step =
  /** With `picture`, the file dialog that it opens is given one; only the browser can. */
  | {tap: Words; picture?: true}
  | {tapId: string}
  /** Into the field with that test id, placeholder or name. */
  | {type: string; into: string}
  /** Waits until the screen holds these words. */
  | {see: Words}
  | {run: Action};

/** One thing to look at. Each stop has a shop and a start of the app of its own. */
export interface Stop {
  /** Also names its picture. */
  name: string;
  switches?: string[];
  /** Changes the shop before the app starts. */
  prepare?(shop: Shop): void;
  /** The app opens for the very first time; otherwise its welcome has been seen and the pet tab "All" is chosen. */
  firstStart?: boolean;
  /** Members of the app's storage, and other keys of the device with their texts. */
  stored?: Record<string, unknown> | ((shop: Shop) => Record<string, unknown>);
  device?: Record<string, string>;
  /** "asha": the seeded customer whose e-mail address begins so. */
  signedIn?: string;
  /** "tug-rope" or "brisko-chicken/3 kg" → quantity. */
  cart?: Record<string, number>;
  /** The browser may be asked where it is, and is there. The faked phones always stand on MG Road in Bengaluru. */
  position?: {latitude: number; longitude: number};
  /** Absent: the first screen. */
  open?: Action | ((shop: Shop) => Action);
  steps?: Step[];
  /** What stands on the screen at the end: this is how the tour knows that the page has its content. */
  shows: [Words, ...Words[]];
  /** Errors and refused requests that belong to this stop. */
  expects?: RegExp[];
  /** Scrolls on, and takes a picture of so many screens; lists draw their far blocks only then. */
  screens?: number;
  /** At the end all texts are drawn at 150 %, and these words must still be whole, and inside their controls. */
  whenLarge?: string[];
  /** Nearly every shopper comes by here: nothing may be a barrier to those who see, hear or tap less well. */
  onMainRoad?: true;
  /** The phone run leaves out stops with `dark`, `arabic` or this, which gives the reason. */
  browserOnly?: string;
  dark?: boolean;
  arabic?: boolean;
}

/**
 * Opens a page into which the dashboard places blocks: a first start gets those after its first screen, and a page that is
 * open by then stays without them.
 */
export const openAtRest = (action: Action): Step[] => [{run: {action: 'NO_ACTION'}}, {run: action}];

export const page = (pageId: string, more: Partial<Action> = {}): Action => ({action: 'OPEN_INAPP_PAGE', pageId, ...more});

export const productId = (shop: Shop, handle: string) =>
  `gid://shopify/Product/${shop.context().world.products.find((one) => one.handle === handle)?.id}`;

export const product = (handle: string): Action => ({action: 'OPEN_PRODUCT', params: {productHandle: handle}});

export const collection = (handle: string, title: string): Action => ({
  action: 'OPEN_COLLECTION',
  title,
  params: {collectionHandle: handle, title},
});

/** Stops of the shop without a theme of its own. Their names tell that these are not Velmora's pages. */
export const inDefaultTheme = (stops: Stop[]): Stop[] =>
  stops.map((stop) => ({...stop, name: `default ${stop.name}`, switches: ['default-theme', ...(stop.switches ?? [])]}));
