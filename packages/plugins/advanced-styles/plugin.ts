import type {PluginDefinition} from '#/corvana-core/types';

/** The shop's own styles by class name. The renderer gives each block those of its class. */
export const advancedStylesPlugin: PluginDefinition = {
  id: 'advanced-styles',
  name: 'Sdvanced-styles',
  activate({settings}) {
    Object.assign(globalThis, {__corvanaCustomStyles: settings?.customStyles});
  },
};
