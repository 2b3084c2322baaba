import {asList} from '#/corvana-core/templates/values';
import type {PluginDefinition} from '#/corvana-core/types';
import {attachFunction} from '../attach-function';

/** Runs functions that are written in the shop's configuration on the app's triggers. Code comes from nowhere else. */
export const corvanaFunctionsPlugin: PluginDefinition = {
  id: 'corvana-functions',
  name: 'Corvana-functions',
  activate({settings}) {
    asList<{type: string; code: string}>(settings?.corvana_functions).forEach(({type, code}, place) => {
      attachFunction(type, `corvana-function-${type}-${place}`, code);
    });
  },
};
