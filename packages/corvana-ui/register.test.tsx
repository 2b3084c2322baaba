/*
 * Checks the library's blocks as a page draws them. One table compares the text of the whole
 * document, another the actions that a tap sends, and the single tests cover colours, folding,
 * tabs and the columns of a list. Blocks are found by their registered names; only the notice,
 * which has no such name, is rendered directly.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {dispatched, drawBlocks, openListShop} from '#/commerce/product-lists/testing';
import type {AnyRecord, Block} from '#/corvana-core/types';
import {TextNotice} from './notices/text-notice';
import {registerLibraryBlocks} from './register';

// Awaited at the top of the module, so that the shop stands before the first test draws a block.
await openListShop(registerLibraryBlocks);

/**
 * A short name gets the library's prefix: "text" becomes "corvana/text", while "core/columns"
 * already has a slash and stays as it is.
 */
const block = (name: string, attributes: AnyRecord = {}, innerBlocks?: Block[]): Block => ({
  name: name.includes('/') ? name : `corvana/${name}`,
  attributes,
  innerBlocks,
});
const text = (content: unknown) => block('text', {content});
/**
 * `getByText` throws when the words are missing or stand there twice, so each tap also checks that
 * its label is drawn exactly once.
 */
const tap = (words: string) => fireEvent.click(screen.getByText(words));
const corvanaAction = {action: 'OPEN_CART'};

// The last entry of a row is the text of the whole body, joined without spaces. "ac" thus shows
// that "b", the second block of its column, was left out and that the empty column added nothing.
test.each<[string, Block, string]>([
  ['a number is no text', text(5), ''],
  [
    'a column shows its first block',
    block('core/columns', {}, [
      block('core/column', {}, [text('a'), text('b')]),
      block('core/column'),
      block('core/column', {}, [text('c')]),
    ]),
    'ac',
  ],
  ['true is empty to an accordion', block('accordion', {title: 'Care', data: 'x', obeyShowOnlyIf: true, showOnlyIf: true}), ''],
  ['an accordion without a body', block('accordion', {title: 'Care'}), ''],
  ['a description needs an excerpt', block('card', {title: 'Rope', desc: 'Long'}), 'Rope'],
  ['a post without a picture', block('card', {title: 'rope', postBlock: true, titleMeta: 'new'}), 'RNEWrope'],
  [
    'a text that is neither open nor can be opened',
    block('expandable-text-block', {blockTitle: 'Care', content: 'x', expanded: '0'}),
    'Care',
  ],
  ['a floating button is hidden unless told', block('floating-button', {label: 'Help'}), ''],
  ['a page that was not found has no button', block('shopify/empty-block', {type: 'not-found', title: 'Gone'}), 'Gone'],
  ['no bubble for 0', block('layout-icon', {iconName: 'heart', itemCount: 0}), ''],
  ['a bubble for the text "0"', block('layout-icon', {iconName: 'heart', itemCount: '0'}), '0'],
])('%s', (_, drawn, shown) => {
  drawBlocks([drawn]);
  expect(document.body.textContent).toBe(shown);
});

// The rows with an empty list still need "Go" on the screen: a loading bar and the onboarding text
// are drawn, but a tap on them sends nothing.
test.each<[Block, unknown[]]>([
  [block('actionbar', {title: 'Go', corvanaAction}), [corvanaAction]],
  [block('actionbar', {title: 'Go', corvanaAction, loading: true}), []],
  [block('table-cell', {title: 'Go', corvanaAction}), [corvanaAction]],
  [block('card', {title: 'Go', corvanaAction}), [corvanaAction]],
  [block('onboarding', {text: 'Go', corvanaAction}), []],
  [block('shopify/empty-block', {type: 'empty-cart', buttonText: 'Go'}), [{action: 'GO_BACK'}]],
])('a tap on %j', (drawn, actions) => {
  drawBlocks([drawn]);
  tap('Go');
  // The whole list is compared, so a tap that sent its action twice would fail. Each row therefore
  // needs the list to start empty.
  expect(dispatched).toEqual(actions);
});

test('a notice whose colours were emptied in the editor has the usual ones', () => {
  render(<TextNotice attributes={{message: 'Closed today', color: '', textColor: ''}} />);
  const message = screen.getByText('Closed today');
  // The parent of the text is the band, which carries the ground colour. `#0F172A` reads back as
  // `rgb(15, 23, 42)`.
  const [ground, ink] = [getComputedStyle(message.parentElement!).backgroundColor, getComputedStyle(message).color];
  expect([ground, ink]).toEqual(['rgb(15, 23, 42)', 'rgb(255, 255, 255)']);
});

test('an accordion folds its blocks out and away', () => {
  // The placeholder is filled from `blockData`, so this also checks that the accordion hands its
  // data on to the inner blocks.
  drawBlocks([block('accordion', {title: 'Care'}, [text('{{blockItem.tip}}')])], {blockData: {tip: 'Brush daily'}});
  tap('Care');
  screen.getByText('Brush daily');
  tap('Care');
  expect(screen.queryByText('Brush daily')).toBeNull();
});

test('tabs over data hand the chosen entry to all inner blocks', () => {
  const customData = [{pet: {name: 'Max'}, age: 'three'}, {age: 'five'}];
  drawBlocks([block('basic-tabs', {customData, customDataTabTitle: 'pet.name'}, [text('{{blockItem.age}}')])]);
  // The first entry is chosen from the start, hence "three". The second has no `pet.name`, so its
  // tab is called by its position.
  expect(document.body.textContent).toBe('MaxTab 2three');
  tap('Tab 2');
  expect(document.body.textContent).toBe('MaxTab 2five');
});

test('the head of a list sets its columns', () => {
  const page = drawBlocks([block('page-head', {title: 'Toys'})]);
  fireEvent.click(screen.getByLabelText('Two columns'));
  // Read from the page's state and not from the screen, since the head itself does not show which
  // number is chosen.
  expect(page.getState().numColumns).toBe(2);
});
