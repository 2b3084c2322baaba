/*
 * Sets up video calls: a block that asks for permissions as soon as it is on a page, the action
 * that does the asking, and a page that shows the call in a web view. The block only dispatches
 * the action by name, so the two meet in the action registry and activate must register both.
 */
import {useEffect} from 'react';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {actions} from '#/corvana-core/registry/actions';
import {pages} from '#/corvana-core/registry/pages';
import type {BlockViewProps, InAppPageDefinition, PluginDefinition} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {askForCameraAndMicrophone} from './permissions';

/** Shows nothing: a page places it where it offers the call. */
function Gumstack({onAction}: BlockViewProps) {
  // Runs on mount and again only when onAction changes, so redrawing with the same handler does
  // not ask twice.
  useEffect(() => {
    void onAction({action: 'ASK_GUMSTACK_PERMISSIONS'});
  }, [onAction]);
  return null;
}

const callPage = (): InAppPageDefinition => ({
  id: 'gumstackVideoCallPage',
  status: 'active',
  title: 'Video Call',
  attributes: {renderType: 'normal', contentContainerStyle: {flex: 1}, rootContainerStyle: {flex: 1}},
  blocks: [
    {
      name: 'corvana/webview',
      clientId: 'gumstack-video-call-page',
      isValid: true,
      attributes: {
        source: {uri: '{{plugins.gumstack.settings.url}}'},
        userAgent: osName() === 'android' ? 'gumstack:embed:android' : 'gumstack:embed:ios',
        permissionsRequired: [{value: 'camera'}, {value: 'microphone'}],
      },
    },
  ],
});

/** Video calls with the shop, on Gumstack's page in a web view. */
export const gumstackPlugin: PluginDefinition = {
  id: 'gumstack',
  name: 'Gumstack',
  activate() {
    registerBlockType(blockType('corvana/gumstackpermissions', () => Gumstack));
    // The promise can be dropped because askForCameraAndMicrophone catches and logs its own
    // failures.
    actions.registerAction('ASK_GUMSTACK_PERMISSIONS', () => void askForCameraAndMicrophone());
    pages.registerPage('gumstackVideoCallPage', callPage());
  },
};
