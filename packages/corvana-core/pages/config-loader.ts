import {useEffect} from 'react';
import type {InAppPageDefinition} from '#/corvana-core/types';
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

/** Stands once in the app's root and brings the stored pages up to date. Those of the last run stay after a failure. */
export function ConfigLoader(): null {
  useEffect(() => {
    refreshTemplates().catch((error) => console.error('The template pages could not be refreshed:', error));
    refreshReusableBlocks().catch((error) => console.error('The reusable blocks could not be refreshed:', error));
  }, []);
  return null;
}
