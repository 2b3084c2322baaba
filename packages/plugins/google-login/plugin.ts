/*
 * Configures the Google SDK and offers its sign-in in two places: as a tile, through the
 * 'social-login-buttons' filter, and as a login row that refers by name to the block registered
 * here.
 */
import type {SocialLoginButton} from '#/commerce/sign-in/forms/use-login';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {getOption} from '#/corvana-core/settings/build-config';
import {textOr} from '#/corvana-core/settings/readings';
import type {PluginDefinition} from '#/corvana-core/types';
import {googleLogin} from '#/platform/social-login';
import {addLoginRow} from '../sign-in-rules/login-rows';
import {GoogleLoginButton, GoogleLoginComponent, googleRowLook} from './buttons';

const name = 'corvana/google-login-button';

export const googleLoginPlugin: PluginDefinition = {
  id: 'google-login',
  name: 'GoogleLogin',
  activate({settings}) {
    // The plugin's own client_id is preferred, and the option of the build is handed in as the
    // fallback.
    googleLogin.configure(textOr(settings?.client_id, getOption('firebase_client_id', '')));
    registerBlockType(blockType(name, () => GoogleLoginComponent));
    // Answers with a new list that has the tile at its end, so the buttons that other plugins
    // added stay in place.
    addFilter('social-login-buttons', 'google-login', (buttons: SocialLoginButton[]) => [
      ...buttons,
      {name: 'google-login', component: GoogleLoginButton},
    ]);
    addLoginRow('bold-sub', 1, () => ({name, clientId: 'corvana-google-Login', attributes: googleRowLook()}));
  },
};
