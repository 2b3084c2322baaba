/*
 * Walks the registered sub-menu as a user would and reads the level on show from the buttons on
 * the screen. Each test draws a fresh menu whose run actions are collected in `opened`, so
 * navigation and actions can be compared side by side.
 */
import {screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import type {AnyRecord, Block} from '#/corvana-core/types';
import {haveLaterViews} from '#/corvana-screens/blocks/later-views';
import {drawForm, tap} from '#/corvana-ui/fields/test-form';
import {registerKitBlocks} from '../register';

registerKitBlocks();
// Views that load later must be in place before the first draw, and they can be awaited only after
// the registration.
await haveLaterViews();

const entry = (attributes: AnyRecord, innerBlocks?: Block[]): Block => ({name: 'corvana/menu-item', attributes, innerBlocks});
/**
 * The action is named after the title, so `opened` reads as a list of the tapped entries.
 */
const leaf = (title: string) => entry({title, corvanaAction: {action: title}});

function drawMenu() {
  const opened: unknown[] = [];
  const innerBlocks = [
    entry({title: 'Dogs'}, [entry({text: 'Food', corvanaAction: {action: 'Food'}}, [leaf('Treats')]), leaf('Beds')]),
    entry({title: 'More', expandable: true}, [leaf('Deals')]),
  ];
  drawForm([{name: 'corvana/sub-menu', innerBlocks}], {onAction: async (action) => opened.push(action?.action)});
  return opened;
}

/**
 * Crumbs come before entries, in the order of the screen.
 */
const shown = () => screen.getAllByRole('button').map(({textContent}) => textContent);

test('two levels down, back by a crumb, and from a leaf to the first level', async () => {
  const opened = drawMenu();
  await tap('Dogs');
  await tap('Food');
  expect(shown()).toEqual(['Main menu', 'Dogs', 'Food', 'Treats']);
  await tap('Dogs');
  // The crumb cuts the trail behind Dogs and shows that entry's children again.
  expect(shown()).toEqual(['Main menu', 'Dogs', 'Food', 'Beds']);
  await tap('Beds');
  // Food has children and an action, so it opened a level and ran; Beds has no children, so it ran
  // and reset the menu.
  expect([shown(), opened]).toEqual([
    ['Dogs', 'More', 'Deals'],
    ['Food', 'Beds'],
  ]);
  await tap('Dogs');
  await tap('Main menu');
  expect(shown()).toEqual(['Dogs', 'More', 'Deals']);
});

test('an expandable entry starts open and folds its children away', async () => {
  const opened = drawMenu();
  await tap('Deals');
  await tap('More');
  // Deals is tapped while it is still visible; folding More then removes it from the buttons.
  expect([shown(), opened]).toEqual([['Dogs', 'More'], ['Deals']]);
});
