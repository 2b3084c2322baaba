import {addressSwitches} from './addresses';
import {basicSwitches} from './basics';
import {buyingSwitches} from './buying';
import {cartSwitches} from './cart';
import {checkoutSwitches} from './checkout';
import {extraSwitches} from './extras';
import {homeSwitches} from './home';
import {reviewSwitches} from './integrations';
import {menuSwitches} from './menu';
import {orderSwitches} from './orders';
import {otherShopSwitches} from './other-shops';
import {pluginSwitches} from './plugins';
import {productSwitches} from './products';
import {providerSwitches} from './providers';
import {recommendationSwitches} from './recommendations';
import {signInSwitches} from './sign-in';
import type {Switch} from './switch';

/** All switches by name, in the order in which `/_shop` lists them. The tour must try each. */
export const switches: Record<string, Switch> = {
  ...basicSwitches,
  ...signInSwitches,
  ...addressSwitches,
  ...cartSwitches,
  ...homeSwitches,
  ...checkoutSwitches,
  ...orderSwitches,
  ...pluginSwitches,
  ...providerSwitches,
  ...reviewSwitches,
  ...productSwitches,
  ...buyingSwitches,
  ...recommendationSwitches,
  ...menuSwitches,
  ...extraSwitches,
  ...otherShopSwitches,
};
