import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import type {PluginDefinition} from '#/corvana-core/types';
import {OtpLogin} from './otp-login';

export const uiLibPlugin: PluginDefinition = {
  id: 'corvana-ui-lib',
  name: 'Corvana-ui-lib',
  activate: () => registerBlockType(blockType('corvana/otp-login-input', () => OtpLogin)),
};
