/*
 * Decides which definition is drawn for a page whose `pageTypes` carry conditions. After a change
 * of page or data an effect evaluates the conditions, fetches the definition that the matching
 * entry names and puts it into state. The hook returns that state, or the page itself where it has
 * no types.
 */
import {useEffect, useState} from 'react';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {parse} from '#/corvana-core/templates/parse';
import type {InAppPageDefinition, PageTypeEntry} from '#/corvana-core/types';
import {inAppPageById} from './lookup';

function matchingType(page: InAppPageDefinition, blockData: unknown): PageTypeEntry | undefined {
  const data = {blockData, appStorageStateApi: appStorageApi().getState()};
  return page.pageTypes?.find(({condition}) => {
    // An entry without a condition is passed over, not taken as a default.
    if (!condition) return false;
    const answer = parse({template: {condition}, data}).condition;
    // A template can yield the text "true" as well as the value. Other filled texts are no match:
    // a state of "empty" does not satisfy `{{blockData.state}}`.
    return answer === true || answer === 'true';
  });
}

async function variantOf(page: InAppPageDefinition, {pageSource, type, pageId}: PageTypeEntry) {
  const variant =
    pageSource === 'pageVariants' ? page.pageVariants?.[type ?? ''] : pageId ? await inAppPageById(pageId) : undefined;
  // A variant without blocks counts as none, which leaves the present page standing.
  return variant?.blocks?.length ? variant : undefined;
}

/**
 * The definition to draw for a page that names other ones for certain data, such as an empty cart. What is drawn stays
 * until another definition has been chosen; only the first choice is waited for.
 */
export function useInAppPageTemplate({
  inAppPage,
  blockData,
}: {
  inAppPage?: InAppPageDefinition;
  blockData?: unknown;
}): [page: InAppPageDefinition | undefined, isChoosing: boolean] {
  const hasTypes = Boolean(inAppPage?.pageTypes);
  const [chosen, setChosen] = useState(inAppPage);
  const [isChoosing, setIsChoosing] = useState(hasTypes);

  useEffect(() => {
    if (!inAppPage?.pageTypes) return setIsChoosing(false);
    // Belongs to this run of the effect alone. The cleanup lowers it, so a slow load for earlier
    // data cannot overwrite a later choice.
    let isNewest = true;
    const choose = async () => {
      const type = matchingType(inAppPage, blockData);
      // Without a match the page itself is chosen, which is the way back from a variant.
      const page = type ? await variantOf(inAppPage, type) : inAppPage;
      if (isNewest && page) setChosen(page);
    };
    // A failed load keeps what was chosen before and still ends the waiting.
    choose()
      .catch((error) => console.error('A page variant could not be loaded:', error))
      .finally(() => isNewest && setIsChoosing(false));
    return () => {
      isNewest = false;
    };
  }, [inAppPage, blockData]);

  // `chosen` is undefined if the hook began without a page; the page then stands in until a choice
  // is made.
  return [hasTypes ? (chosen ?? inAppPage) : inAppPage, isChoosing];
}
