/*
 * Offers one switch, which writes a single theme setting into the configuration record itself, in
 * place.
 */
import type {Switch} from './switch';

export const addressSwitches: Record<string, Switch> = {
  'address-form': {
    shows: 'Phones type their addresses into the form, as the browser does. For the map in the browser, take "as-android".',
    apply({configuration}) {
      configuration.theme.settings.useNewAddressFlow = '0';
    },
  },
};
