import {corvana} from '#/corvana-core/registry/corvana';
import {getOption} from '#/corvana-core/settings/build-config';
import type {Action, ActionContext, DataSourceInstance, PluginDefinition} from '#/corvana-core/types';
import {request} from '#/platform/http';

class InstaFeedDataSource implements DataSourceInstance {
  readonly isAsync = true;

  /** `websiteURL`: the shop's site, by which the feed service knows it. */
  constructor(private readonly config: {websiteURL?: string}) {}

  async getInstaFeedPosts(): Promise<{data: unknown}> {
    const query = {fu: '0', limit: '8', account: this.config.websiteURL};
    return {data: (await request('GET', `${getOption('instaFeedBaseUrl', '')}/feed/v4`, {query})).data};
  }
}

/** Pages of the shop may open a post whether or not the plugin is active. */
export function registerInstaFeedAction(): void {
  corvana.actions.registerActions({
    OPEN_INSTA_FEED_POST: ({url}: Action, {handleAction}: ActionContext) =>
      handleAction({action: 'OPEN_URL', params: {value: url}}),
  });
}

/** The shop's Instagram posts, as a data source for its pages. */
export const instaFeedPlugin: PluginDefinition = {
  id: 'insta-feed',
  name: 'Insta Feed',
  activate: () => corvana.dataStore.registerDataSourceClass('InstaFeedDataSource', InstaFeedDataSource),
};
