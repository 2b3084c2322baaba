/*
 * Registers the block that draws the Facebook button and adds a login row that refers to it, so
 * both have to keep the same name. The row is passed as a function that builds its look when
 * called.
 */
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import type {PluginDefinition} from '#/corvana-core/types';
import {addLoginRow} from '../sign-in-rules/login-rows';
import {FacebookLoginLoading, facebookRowLook} from './row';

const name = 'corvana/facebook-login-button';

export const facebookLoginPlugin: PluginDefinition = {
  id: 'facebook-login',
  name: 'FacebookLogin',
  activate() {
    registerBlockType(blockType(name, () => FacebookLoginLoading));
    addLoginRow('bold-sub', 1, () => ({name, clientId: 'corvana-facebook-Login', attributes: facebookRowLook()}));
  },
};
