import {useEffect, useEffectEvent} from 'react';
import {appConfig} from '#/corvana-core/configuration/app-config';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {askOnce} from '#/platform/query';
import {useAnswer} from '../state/use-answer';
import {getPageTemplates, getReusableBlocks} from './page-service';
import {reusableBlockStoreApi, templateStoreApi} from './stored-pages';

/** A later page with the same id wins. */
export function convertArraytoPages(pages: InAppPageDefinition[]): Record<string, InAppPageDefinition> {
  return Object.fromEntries(pages.flatMap((page) => (page.inAppPageId ? [[page.inAppPageId, page]] : [])));
}

/** The lists of which the device still has those of the last run. */
const unread = new Set(['templates', 'reusable blocks']);
export const hasPagesOfLastRun = (): boolean => unread.size > 0;

async function readTemplates(): Promise<true> {
  const {inAppPages} = await getPageTemplates();
  templateStoreApi().getState().setTemplatePages(convertArraytoPages(inAppPages));
  unread.delete('templates');
  return true;
}

/** Reusable blocks that the service no longer sends stay: pages may still name them. */
async function readReusableBlocks(): Promise<true> {
  const {inAppPages} = await getReusableBlocks();
  const {addReusableBlock} = reusableBlockStoreApi().getState();
  for (const [id, page] of Object.entries(convertArraytoPages(inAppPages))) addReusableBlock(id, page);
  unread.delete('reusable blocks');
  return true;
}

/** On a return the app's root asks, each page on the screen, and those that are opened meanwhile. */
const A_MINUTE = {reuseFor: 60_000};
export const refreshTemplates = () => askOnce(['page templates'], readTemplates, A_MINUTE);
export const refreshReusableBlocks = () => askOnce(['reusable blocks'], readReusableBlocks, A_MINUTE);

/**
 * What has failed is asked for again as `useRetries` says, and at once when the shop's configuration comes: a start without
 * network waits for that, and only then draws the home page.
 */
function useRefreshed(refresh: () => Promise<unknown>, failure: string): void {
  const {askAgain} = useAnswer(true, refresh, failure, {renews: true});
  const again = useEffectEvent(() => askAgain?.());
  const isConfigured = appConfig.use(({plugins}) => Boolean(plugins));
  useEffect(() => {
    if (isConfigured) again();
  }, [isConfigured]);
}

/**
 * Stands once in the app's root and brings the stored pages up to date, also in an app that is kept for days. Those of the last
 * run stay after a failure.
 */
export function ConfigLoader(): null {
  useRefreshed(refreshTemplates, 'The template pages could not be refreshed:');
  useRefreshed(refreshReusableBlocks, 'The reusable blocks could not be refreshed:');
  return null;
}
