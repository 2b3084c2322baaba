/** Attributes of the whole cart: those that tell the store where an order comes from, and those that a change asks for. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appSettings} from '#/corvana-core/settings/build-config';
import {osName} from '#/platform/device';
import {isNativeCheckout} from '../checkout/options';
import type {Attribute} from '../types';

export type AskedAttribute = Attribute & {
  /** Takes the key off the cart. */
  delete?: boolean;
};

function standardAttributes(): AskedAttribute[] {
  const known = [
    {key: 'corvana_platform', value: osName()},
    {key: 'corvana_checkout_version', value: 'v3'},
    {key: 'app_version', value: appSettings.getOption('app_version_name', '')},
    {key: 'corvana_sdk_version', value: appSettings.getOption('sdk_version', '')},
  ];
  const attributes = applyFilters<AskedAttribute[]>(
    'cart-custom-attributes',
    known.filter(({value}) => value),
  );
  return isNativeCheckout() ? [...attributes, {key: 'corvana_native_checkout', value: 'true'}] : attributes;
}

interface MergedAttributes {
  attributes: AskedAttribute[];
  deletedKeys: Set<string>;
  mergedAgainst: Attribute[];
}

/** The stored attributes, then what is new or has another value. Of a repeated key the store keeps the last value. */
export function mergeAttributes(stored: Attribute[] = [], asked: AskedAttribute[] = []): MergedAttributes {
  const candidates = [...asked, ...standardAttributes()];
  const isStored = ({key, value}: Attribute) => stored.some((one) => one.key === key && one.value === value);
  const kept = candidates.filter((candidate) => isStored(candidate) === Boolean(candidate.delete));
  const deleted = candidates.filter((candidate) => candidate.delete).map(({key}) => key);

  // What the change itself names counts as its own, also where one that is still under way is about to say otherwise.
  const named = new Set(candidates.map(({key}) => key));
  return {
    attributes: [...stored, ...kept],
    deletedKeys: new Set(deleted),
    mergedAgainst: [...stored.filter(({key}) => !named.has(key)), ...deleted.map((key) => ({key, value: ''}))],
  };
}
