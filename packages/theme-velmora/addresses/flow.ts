/**
 * The shop takes addresses in two ways, on a map or in a form. Its settings name the versions of the app that may use the map.
 *
 * The form:  `form-flow/`.
 * The map:   `map-flow/` leads to `map-page/`, whose details stand in `details/`; `search/` finds a place, and `manual/` is for
 *            those who type. `location/` asks the phone and the maps' services, `saved/` lists what there is.
 * Both:      `records/` reads and saves, `cart-card/` is the address on the cart, `pincode/` the strip at the top of pages,
 *            `book/` the page "My Addresses".
 */
import {appSettings} from '#/corvana-core/settings/build-config';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';
import {osName} from '#/platform/device';
import {getSettings} from '../settings/settings';

export enum AddressFlowMode {
  FlowWithMap,
  FlowWithForm,
}

export enum VersionSymbol {
  Greater = '>',
  Less = '<',
  Equal = '=',
}

const MISSING_BOUND = 2000;

const numberIn = (part: string | undefined) => (part === undefined ? MISSING_BOUND : wholeNumber(part.trim().slice(1)));

/** ">3058", "=3318", or a range, ">3000 AND <4000", whose own signs do not count. */
function allows(rule: string, version: number): boolean {
  if (rule.toLowerCase().includes('and')) {
    const [lower, upper] = rule.split('AND');
    return numberIn(lower) < version && version < numberIn(upper);
  }
  if (rule[0] === VersionSymbol.Greater) return version > numberIn(rule);
  if (rule[0] === VersionSymbol.Less) return version < numberIn(rule);
  return rule[0] === VersionSymbol.Equal && version === numberIn(rule);
}

export function getIsAddressThroughFormOrMap(): AddressFlowMode {
  const {addressFlowAndroidVersion: android, addressFlowIOSVersion: ios} = getSettings();
  const rule = String({android, ios, web: ''}[osName()] ?? '').trim();
  const version = wholeNumber(appSettings.getOption('app_version_code'));
  return allows(rule, version) ? AddressFlowMode.FlowWithMap : AddressFlowMode.FlowWithForm;
}

export const isMapFlow = (): boolean =>
  isLooselyTrue(getSettings().useNewAddressFlow) && getIsAddressThroughFormOrMap() === AddressFlowMode.FlowWithMap;
