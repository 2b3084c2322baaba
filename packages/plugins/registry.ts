import {registerPlugin} from '#/corvana-core/plugins/plugins';
import {shopifyBasePlugin} from './shopify/plugin';

export {setProject} from '#/corvana-core/configuration/project';

/** Makes the app's plugins known. Which of them run is the shop's choice, told by its configuration. */
export function registerPlugins(): void {
  registerPlugin(shopifyBasePlugin);
}
