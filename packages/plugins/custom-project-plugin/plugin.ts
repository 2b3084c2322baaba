import type {PluginDefinition} from '#/corvana-core/types';

/** Configurations list it beside their shop's own plugin; it does nothing itself. */
export const customProjectPlugin: PluginDefinition = {id: 'custom-project-plugin', name: 'Custom-project-plugin', activate() {}};
