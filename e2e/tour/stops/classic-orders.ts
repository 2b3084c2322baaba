/*
 * Goes through the classic order pages of one customer: the list, parcels, a return and a
 * cancellation followto its end. The step lists grow out of one another, and the last statement
 * adds the customer and the start page to every stop.
 */
import {page, type Stop} from '../stop';

const order = (number: number) => ({tap: `Order ${number}`});
const cancelling = [order(1014), {tap: 'Cancel order'}];
/**
 * Four taps in all: Order 1014, Cancel order, CONFIRM, Ordered by mistake. Nothing is cancelled
 * until a stop adds the tap on 'CANCEL'.
 */
const reason = [...cancelling, {tap: 'CONFIRM'}, {tap: 'Ordered by mistake'}];

/**
 * Two stops really cancel order 1014, and each starts from an order that can still be cancelled,
 * so one stop's cancellation must not carry over to the next. The pattern for the list ties
 * 'Cancelled' to 1014: the dot doesn't cross line breaks, so the state of another order further
 * down cannot match.
 */
const ashas: Stop[] = [
  {name: 'classic-orders list', shows: ['Order confirmed', 'Track order'], screens: 3},
  {name: 'classic-orders two parcels', steps: [order(1013)], shows: ['Shipment 2/2', 'VIEW POLICY'], screens: 2},
  {
    name: 'classic-orders return under way',
    steps: [order(1007)],
    shows: ['Return Initiated', 'Add all items to cart'],
    screens: 2,
  },
  {name: 'classic-orders cancel sheet', steps: cancelling, shows: ['Are you sure you want to cancel your order?']},
  {name: 'classic-orders reason', steps: reason, shows: ['Reason for cancellation']},
  {name: 'classic-orders cancelled', steps: [...reason, {tap: 'CANCEL'}], shows: ['2 Items cancelled', 'via COD']},
  {
    name: 'classic-orders list after a cancellation',
    steps: [...reason, {tap: 'CANCEL'}, {see: 'Order Cancelled'}, {run: {action: 'GO_BACK'}}],
    shows: [/1014\s+ORDER DATE\s+.+\s+Cancelled/],
  },
  {name: 'classic-orders into a return', steps: [order(1009), {tap: 'RETURN'}], shows: ['Return Order', 'Glow Ball']},
];

/**
 * signedIn and open come after the spread, so they would replace values set on a stop above.
 */
export const classicOrderStops = ashas.map((stop): Stop => ({...stop, signedIn: 'asha', open: page('orders-classic')}));
