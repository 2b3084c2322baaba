/*
 * Follows `useInAppPageTemplate` through a series of data changes on one page, whose conditions
 * lead to variants of its own, to a registered page and to a variant without blocks. The order of
 * the steps matters, since what is drawn after one step is what must stay when the next has
 * nothing to show.
 */
import {act, renderHook, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {corvana} from '#/corvana-core/registry/corvana';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {useInAppPageTemplate} from './variants';

/**
 * One block is there by default, because a variant without blocks is not accepted.
 */
const page = (title: string, more: InAppPageDefinition = {}) => ({title, blocks: [{name: 'corvana/heading'}], ...more});

test('the page shown follows its data, and stays where a variant has nothing to show', async () => {
  corvana.pages.registerPage('sold-out', page('Sold out'));
  // The first entry has no condition. If it counted as a match, "Nothing here" would be drawn for
  // whatever data came.
  const inAppPage = page('Collection', {
    pageTypes: [
      {type: 'empty', pageSource: 'pageVariants'},
      {condition: '{{blockData.state === "empty"}}', type: 'empty', pageSource: 'pageVariants'},
      {condition: '{{blockData.state}}', type: 'error', pageSource: 'pageVariants'},
      {condition: '{{blockData.state === "sold out"}}', pageId: 'sold-out'},
      {condition: '{{blockData.state === "blank"}}', type: 'blank', pageSource: 'pageVariants'},
    ],
    pageVariants: {empty: page('Nothing here'), error: page('Wrong'), blank: page('Blank', {blocks: []})},
  });
  const {result, rerender} = renderHook((blockData: unknown) => useInAppPageTemplate({inAppPage, blockData}), {
    initialProps: {state: 'empty'},
  });
  // The choice is made in a promise, so even a variant at hand is not chosen by the first draw.
  expect(result.current[1]).toBe(true);
  const shows = (title: string) => waitFor(() => expect(result.current).toMatchObject([{title}, false]));
  await shows('Nothing here');
  rerender({state: 'sold out'});
  await shows('Sold out');
  rerender({state: 'blank'});
  // Lets the choice for "blank" finish. Without it the next check would pass simply because
  // nothing had happened yet.
  await act(async () => {});
  expect(result.current[0]?.title).toBe('Sold out');
  // The text "true" satisfies the bare `{{blockData.state}}`, whereas "empty" or "full" does not.
  rerender({state: 'true'});
  await shows('Wrong');
  rerender({state: 'full'});
  await shows('Collection');
});

test('a page without types is drawn at once', () => {
  const inAppPage = page('Home');
  expect(renderHook(() => useInAppPageTemplate({inAppPage})).result.current).toEqual([inAppPage, false]);
});
