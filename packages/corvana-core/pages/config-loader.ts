import {useEffect, useEffectEvent} from 'react';
import {appConfig} from '#/corvana-core/configuration/app-config';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {useAnswer} from '../state/use-answer';
import {getPageTemplates, getReusableBlocks} from './page-service';
import {reusableBlockStoreApi, templateStoreApi} from './stored-pages';

/** A later page with the same id wins. */
export function convertArraytoPages(pages: InAppPageDefinition[]): Record<string, InAppPageDefinition> {
  return Object.fromEntries(pages.flatMap((page) => (page.inAppPageId ? [[page.inAppPageId, page]] : [])));
}

async function refreshTemplates() {
  const {inAppPages} = await getPageTemplates();
  templateStoreApi().getState().setTemplatePages(convertArraytoPages(inAppPages));
}

/** Reusable blocks that the service no longer sends stay: pages may still name them. */
async function refreshReusableBlocks() {
  const {inAppPages} = await getReusableBlocks();
  const {addReusableBlock} = reusableBlockStoreApi().getState();
  for (const [id, page] of Object.entries(convertArraytoPages(inAppPages))) addReusableBlock(id, page);
}

/**
 * What has failed is asked for again as `useRetries` says, and at once when the shop's configuration comes: a start without
 * network waits for that, and only then draws the home page.
 */
function useRefreshed(refresh: () => Promise<void>, failure: string): void {
  const {askAgain} = useAnswer(true, refresh, failure);
  const again = useEffectEvent(() => askAgain?.());
  const isConfigured = appConfig.use(({plugins}) => Boolean(plugins));
  useEffect(() => {
    if (isConfigured) again();
  }, [isConfigured]);
}

/** Stands once in the app's root and brings the stored pages up to date. Those of the last run stay after a failure. */
export function ConfigLoader(): null {
  useRefreshed(refreshTemplates, 'The template pages could not be refreshed:');
  useRefreshed(refreshReusableBlocks, 'The reusable blocks could not be refreshed:');
  return null;
}
