/*
 * Draws both campaign blocks against the test shop and checks the deal's clock arithmetic by
 * itself. The blocks share one action, whose collection the sale list is asked for.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {draw, openHomeShop, settle} from '../testing';
import {clockOf, dealEndOf} from './deal-end';

const shop = await openHomeShop();

const corvanaAction = {action: 'OPEN_INAPP_PAGE', pageId: 'sale', collectionId: 'gid://shopify/Collection/2009'};
const SALE_LIST = 'GET /svc/other/getProductByCollectionId';

test('a deal shows its clock and products at once, and hides itself when it is over', async () => {
  // With 2.5 seconds left, the checks after one and two seconds keep the deal, and the one after
  // three hides it.
  const deal_end = new Date(Date.now() + 2500).toISOString();
  const {container} = await draw('theme-velmora/cust-timer', {corvanaAction, deal_end, show_timer: true});
  screen.getByText('Deal Ends In');
  screen.getByLabelText(/^0[0-2] Seconds$/);
  await screen.findAllByText('Up to 50% off');
  await waitFor(() => expect(container.textContent).toBe(''), {timeout: 5000});
  expect(shop.requests(SALE_LIST)).toHaveLength(1);
});

test('the built-in end comes five and a half hours early, and whole days are not shown', () => {
  expect(dealEndOf(undefined)).toBe(new Date(2026, 0, 18, 18, 30).getTime());
  // 30 hours leave 6 once the whole day is dropped, and 61,999 ms are one minute and 1.999
  // seconds, cut to 01.
  expect(clockOf(30 * 3_600_000 + 61_999)).toEqual({Hours: '06', Minutes: '01', Seconds: '01'});
});

test.each([[{status: 500}], [{body: '{"products": 1}'}]])(
  'after the answer %j a sale still leads to its collection',
  async (how) => {
    // A body that is no array counts as an empty list, just as a failure does.
    shop.answer(SALE_LIST, how);
    const {container} = await draw('theme-velmora/flash-sale', {corvanaAction});
    await waitFor(() => expect(shop.requests(SALE_LIST)).toHaveLength(1));
    await settle();
    expect(container.textContent).not.toContain('Onwards');
    fireEvent.click(screen.getByText('View All'));
    await waitFor(() => expect(heard.opened).toEqual([corvanaAction]));
  },
);
