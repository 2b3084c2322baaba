import type {PluginDefinition} from '#/corvana-core/types';
import {ashvalePlugin} from './ashvale';
import {calvettoPlugin, PluginStaging} from './calvetto/plugin';
import {grennickPlugin} from './grennick';

/** Configurations list it beside their shop's own plugin; it does nothing itself. */
export const customProjectPlugin: PluginDefinition = {id: 'custom-project-plugin', name: 'Custom-project-plugin', activate() {}};

/** Each was made for one other shop. */
export const clientShopPlugins = [calvettoPlugin, grennickPlugin, PluginStaging, ashvalePlugin];
