import {addFilter} from '#/corvana-core/hooks/hooks';
import type {PluginDefinition} from '#/corvana-core/types';
import {firebase} from '#/platform/firebase';

export async function loadConfig(): Promise<void> {
  await firebase.remoteValues.load({corvana_home_page_id: 'home'});
  const pageId = firebase.remoteValues.text('corvana_home_page_id');
  // An SDK that is absent or has failed knows no value at all.
  if (pageId) addFilter('home-page-id', 'remote-config-id', () => pageId);
}

/** Lets an experiment choose the home page. The start does not wait for it. */
export const remoteConfigPlugin: PluginDefinition = {
  id: 'firebase-remote-config',
  name: 'Firebase-remote-config',
  activate() {
    loadConfig().catch((error) => console.error('The remote values were not fetched:', error));
  },
};
