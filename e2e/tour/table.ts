import type {Stop} from './stop';
import {accountStops} from './stops/account';
import {addressStops} from './stops/addresses';
import {basicStops} from './stops/basics';
import {browsingStops} from './stops/browsing';
import {buyingStops} from './stops/buying';
import {cartStops} from './stops/cart';
import {checkoutStops} from './stops/checkout';
import {classicOrderStops} from './stops/classic-orders';
import {extraStops} from './stops/extras';
import {homeStops} from './stops/home';
import {kitStops} from './stops/kit';
import {libraryStops} from './stops/library';
import {listStops} from './stops/lists';
import {orderStops} from './stops/orders';
import {otherShopStops} from './stops/other-shops';
import {builtInPageStops} from './stops/pages';
import {petStops} from './stops/pets';
import {pluginStops} from './stops/plugins';
import {productStops} from './stops/products';
import {integrationStops, providerStops} from './stops/providers';
import {returnStops} from './stops/returns';
import {signInStops} from './stops/sign-in';
import {templateStops} from './stops/templates';
import {themeStops} from './stops/theme';
import {tileStops} from './stops/tiles';
import {trackingStops} from './stops/tracking';
import {unevenStops} from './stops/uneven';

export const stops: Stop[] = [
  ...basicStops,
  ...homeStops,
  ...libraryStops,
  ...cartStops,
  ...builtInPageStops,
  ...accountStops,
  ...signInStops,
  ...addressStops,
  ...listStops,
  ...kitStops,
  ...templateStops,
  ...pluginStops,
  ...extraStops,
  ...providerStops,
  ...integrationStops,
  ...productStops,
  ...buyingStops,
  ...tileStops,
  ...trackingStops,
  ...classicOrderStops,
  ...otherShopStops,
  ...petStops,
  ...orderStops,
  ...browsingStops,
  ...returnStops,
  ...themeStops,
  ...checkoutStops,
  ...unevenStops,
];

/** `npm run tour -- cart "home dark"` makes the stops whose names hold one of these. */
const wanted: string[] = JSON.parse(process.env.TOUR_STOPS || '[]');

export const isWholeTour = wanted.length === 0;
export const chosenStops = stops.filter(({name}) => isWholeTour || wanted.some((words) => name.includes(words)));
