/*
 * Checks pageInFront against a real stack of pages. A button on the form page runs an action that
 * keeps the function made for that page, and the test calls it again as pages come and go.
 */
import {screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {corvana} from '#/corvana-core/registry/corvana';
import type {Action, ActionContext} from '#/corvana-core/types';
import {goBack, open, openShop, registerPage, textBlock} from '../page/test-shop';
import {pageInFront} from './page-in-front';

test('a page is in front until another one covers it, and again afterwards', async () => {
  let isInFront = () => false;
  const ask = (_: Action, {navigationRoute}: ActionContext) => {
    isInFront = pageInFront(navigationRoute);
  };
  corvana.actions.registerActions({TEST_ASK: ask});
  registerPage('form', 'Form', {blocks: [textBlock('Save', {corvanaAction: {action: 'TEST_ASK'}})]});
  registerPage('other', 'Other');
  await openShop({action: {action: 'OPEN_INAPP_PAGE', pageId: 'other'}} as never);
  await open({action: 'OPEN_INAPP_PAGE', pageId: 'form'});
  screen.getByText('Save').click();
  // The second value asks without a page and so takes the key of the innermost page in front, here
  // the form too. The last expected value is false because going back from the form removed its
  // key from the path in front.
  const seen = [isInFront(), pageInFront()()];
  await open({action: 'OPEN_INAPP_PAGE', pageId: 'other'});
  seen.push(isInFront());
  await goBack();
  seen.push(isInFront());
  await goBack();
  seen.push(isInFront());
  expect(seen).toEqual([true, true, false, true, false]);
});
