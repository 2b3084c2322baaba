/*
 * Tests the form for another delivery attempt against a local shop, from the choice of day to the
 * request that the backend receives. The first two tests call the date and validation functions
 * directly; the others draw pages, press and type as a shopper would, then look at what was sent,
 * opened, told or tracked.
 */
import {cleanup, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard, leavePage} from '#/commerce/cart-changes/testing';
import {drawPage, drawShipment} from '../../orders/testing';
import {opened, openReturnShop, startReturn, tap, type} from '../testing';
import {EMPTY_ATTEMPT, isButtonDisabled, nextDays} from './attempt';

/**
 * Awaited at the top level, so the shop runs before the first test. The call also registers a
 * `beforeEach` that empties the query cache and the stored order.
 */
const {shop, orderOf, sent} = await openReturnShop();

const PATH = 'order/post-order/reschedule-delivery';
/**
 * Looks the button up at each call, since a spinner takes its place during sending and the element
 * drawn afterwards is a new one.
 */
const button = () => screen.getByRole('button', {name: 'Reschedule delivery'});

/**
 * Position 1 is the second day on offer. The spaces around 98 are there to show whether anything
 * trims the number on its way.
 */
async function fillPhone() {
  drawPage('reschedule-delivery', {awb: 'VELX10101'});
  await tap(/10 PM/, 1);
  type('Mobile number', ' 98 ');
}

test('shortly after midnight the days are still those of the local calendar', () => {
  // Months count from 0, so this is 31 May, 00:30 local time, and the first day offered is 1 June.
  // Dates taken from UTC would be a day behind wherever local time is ahead of it.
  expect(nextDays(new Date(2027, 4, 31, 0, 30))).toEqual([
    {label: 'Tuesday, 10 PM', value: '2027-06-01'},
    {label: 'Wednesday, 10 PM', value: '2027-06-02'},
    {label: 'Thursday, 10 PM', value: '2027-06-03'},
  ]);
});

// The code counts as text as well as a number. Code 9 wants a landmark beside the address, though
// a single space will do.
test.each([
  [0, {}, false],
  [2, {}, true],
  ['5', {phone_number: '1'}, true],
  [5, {}, true],
  [9, {address: 'a'}, true],
  [9, {address: 'a', landmark: ' '}, false],
])('code %j with a date and %j: disabled is %s', (code, given, disabled) => {
  // The date is filled in for each row, so only the code and the given fields can make the
  // difference.
  const attempt = {...EMPTY_ATTEMPT, preferred_date: '2027-06-01', ...given};
  expect(isButtonDisabled({ndr_status_code: code as number}, attempt)).toBe(disabled);
});

test('another phone number goes as it was typed, once', async () => {
  await fillPhone();
  // Holding on to the element lets both clicks hit the same button, whatever is drawn after the
  // first.
  const pressed = button();
  pressed.click();
  pressed.click();
  // In the place of the form, which "back" would have sent a second time.
  expect(await opened('RescheduleDeliverySuccess')).toMatchObject({replacePage: true});
  const wish = {...EMPTY_ATTEMPT, phone_number: ' 98 ', preferred_date: nextDays()[1]?.value};
  // Comparing the whole list checks the fields and also that there was a single request.
  expect(sent(PATH)).toEqual([{action: 'REATTEMPT', waybill: 'VELX10101', cp_id: 17, ...wish, account_code: 'VEL'}]);
});

test('another address reaches the parcel; a day that is tapped again is no longer chosen', async () => {
  drawPage('reschedule-delivery', {awb: 'VELX10001', reschedulePincode: '400001'});
  await screen.findByText('400001');
  type('Address', '7 Mint Road');
  type('Landmark', 'Old Post Office');
  await tap(/10 PM/);
  await tap(/10 PM/);
  // The second tap on the same day has cleared it, which disables the button; the third tap
  // chooses it again.
  expect(button().ariaDisabled).toBe('true');
  await tap(/10 PM/);
  button().click();
  await opened('RescheduleDeliverySuccess');
  expect(orderOf(1000).shipments[0]?.rescheduled?.address).toBe('7 Mint Road, Old Post Office');
});

// The second answer arrives as a success, but its status is the text '200' and not the number.
test.each([{status: 500}, {body: {response: {meta: {status: '200'}}}}])(
  '%j is no success, which is told, and the form stays',
  async (answer) => {
    shop.answer(`POST /svc/backend/${PATH}`, answer);
    await fillPhone();
    button().click();
    await waitFor(() => expect(sent(PATH)).toHaveLength(1));
    await waitFor(() => expect(heard.messages).toEqual(['Something went wrong, Please try again later.']));
    await waitFor(button);
    expect([heard.opened, screen.getByLabelText<HTMLInputElement>('Mobile number').value]).toEqual([[], ' 98 ']);
  },
);

test('a courier that did not answer is asked again with "RETRY"', async () => {
  shop.answer('/svc/backend/order/post-order/ndr-status', {status: 500});
  drawPage('reschedule-delivery', {awb: 'VELX10101'});
  await tap('RETRY');
  await screen.findByLabelText('Mobile number');
});

test('an answer that comes after the shopper has left is only told', async () => {
  await fillPhone();
  button().click();
  // Leaves before the answer can arrive, so the words are told and no confirmation opens.
  leavePage();
  await waitFor(() => expect(heard.messages).toEqual(['Reschedule request submitted']));
  expect(heard.opened).toEqual([]);
});

test('after a return of another order, a call for help still names the order of the parcel', async () => {
  await startReturn(1009, 'ReturnOrderV2');
  cleanup();
  await drawShipment(1010);
  await tap('Reschedule');
  await screen.findByText(/^We were not able to deliver your items. Please/);
  // More than one element can bear this word; the last one is pressed.
  screen.getAllByText('Reschedule').at(-1)?.click();
  const params = await opened('RescheduleDelivery');
  cleanup();
  drawPage('reschedule-delivery', params);
  await tap('Contact us');
  await waitFor(() =>
    expect(heard.tracked.at(-1)).toMatchObject({event: 'contact_us_clicked', params: {transaction_id: '8010'}}),
  );
});
