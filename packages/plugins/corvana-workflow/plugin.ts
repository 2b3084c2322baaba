import type {PluginDefinition} from '#/corvana-core/types';

/** Configurations may list it; the app has no part in it. */
export const workflowPlugin: PluginDefinition = {id: 'corvana-workflow', name: 'corvana-workflow', activate() {}};
