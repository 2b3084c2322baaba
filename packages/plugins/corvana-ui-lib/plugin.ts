/*
 * Registers the login block, naming its view by text so that no view code is imported here.
 */
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import type {PluginDefinition} from '#/corvana-core/types';
import {later} from '../later-views';

export const uiLibPlugin: PluginDefinition = {
  id: 'corvana-ui-lib',
  name: 'Corvana-ui-lib',
  activate: () => registerBlockType(blockType('corvana/otp-login-input', later('OtpLogin'))),
};
