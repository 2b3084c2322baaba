/*
 * Opens a shop on a page that an action carries along and checks what the blocks inside it load.
 * The cases cover a nested page, tabs that load on first showing, and the scrolling of a short
 * page. The library's blocks and the sample pages are registered once, for all the tests.
 */
import {fireEvent, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import type {Block} from '#/corvana-core/types';
import {openShop, registerPage, textBlock} from '#/corvana-screens/page/test-shop';
import {registerLibraryBlocks} from '../register';

registerLibraryBlocks();
syncBlockStore();
registerPage('dogs', 'All for dogs');
registerPage('cats', 'All for cats');

/**
 * The blocks travel inside the action itself, so the outer page needs no registered page behind
 * it.
 */
const openInline = (blocks: Block[]) =>
  openShop({action: {action: 'OPEN_INAPP_PAGE', inAppPage: {attributes: {renderType: 'normal'}, blocks}}});
/**
 * The tab block's view comes from a module that is imported later, hence the longer wait. Three
 * such waits add up to the 30 seconds that the tabs test is given.
 */
const SLOW = {timeout: 10_000};

test('a block in a page that an action brought draws its own page, not that one again', async () => {
  await openInline([textBlock('Host'), {name: 'corvana/in-app-page', attributes: {pageId: 'dogs'}}]);
  await screen.findByText('All for dogs');
  // A second "Host" would mean that the inner block had taken the carried page again instead of
  // "dogs".
  expect(screen.getAllByText('Host')).toHaveLength(1);
});

test('tabs in such a page load theirs when first shown; a tab can bring a page of its own', async () => {
  const tab = (label: string, pageId: string, more = {}) => ({name: 'tab', attributes: {label, pageId, ...more}});
  const own = {actionParams: {inAppPage: {blocks: [textBlock('Brought along')]}}};
  await openInline([
    {name: 'corvana/tab-block', attributes: {}, innerBlocks: [tab('Dogs', 'dogs'), tab('Cats', 'cats'), tab('Own', 'own', own)]},
  ]);
  await screen.findByText('All for dogs', {}, SLOW);
  expect(screen.queryByText('All for cats')).toBeNull();
  fireEvent.click(screen.getByText('Cats'));
  await screen.findByText('All for cats', {}, SLOW);
  fireEvent.click(screen.getByText('Own'));
  await screen.findByText('Brought along', {}, SLOW);
}, 30_000);

test('a page in a tab or a block that consists of one text scrolls, so that its end can be read', async () => {
  registerPage('terms', '', {blocks: [{name: 'corvana/text', attributes: {content: 'Rule 1'}}]});
  await openInline([{name: 'corvana/in-app-page', attributes: {pageId: 'terms'}}]);
  let part: Element | null = await screen.findByText('Rule 1');
  // Climbs from the text to the nearest ancestor that scrolls. Running out of parents leaves null,
  // and the check below fails.
  while (part && getComputedStyle(part).overflowY !== 'auto') part = part.parentElement;
  expect(part).not.toBeNull();
});
