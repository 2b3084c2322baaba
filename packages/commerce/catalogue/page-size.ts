import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';

const USUAL = 20;

/** How many products a page of a list holds: what the list asks for, else what the shop has set. */
export function productsPerPage(wanted: unknown): number {
  const asked = wanted ? wholeNumber(wanted, USUAL) : 0;
  if (asked) return asked;
  const settings = appPluginStoreApi().getState().plugins.shopify?.settings;
  const isSet = isLooselyTrue(settings?.configure_number_of_products_in_plp);
  return isSet ? wholeNumber(settings?.number_of_products_in_plp, USUAL) : USUAL;
}
