import type {Shop} from '../../../local-shop/shop';
import {page, type Step, type Stop} from '../stop';
import {shipment} from './tracking';

const asha = {signedIn: 'asha'};
const classic = {signedIn: 'ravi', switches: ['older-returns']};
const withFile = {browserOnly: 'the faked phones have no files to pick'};
const photo: Step[] = [{tap: 'Add a photo'}, {tap: 'Gallery', picture: true}, {see: 'Upload relevant images'}];
const next: Step = {tap: 'CONTINUE'};
const confirm: Step = {tap: /^I confirm/};

const toReasons: Step[] = [{tap: 'Cancel order'}, {tap: 'Yes, cancel'}, {see: 'Others'}];
const ropeAndBites: Step[] = [{tap: 'Return items'}, {tap: 'Select all Items'}];
const toGlowBall: Step[] = [{tap: 'Return items'}, {tap: /Glow Ball$/}, {tap: 'Return fewer'}, next, {tap: /does not like/}];
const toRope: Step[] = [{tap: 'Return items'}, {tap: /Tug Rope/}];
const toIssue: Step[] = [...toRope, next, {tap: 'The item is damaged'}, {tap: 'A part is missing'}];
const described: Step[] = [...toIssue, ...photo, {type: 'One knot is open', into: 'Any other comments...'}];

const toDetails = (order: number): Step[] => [{tap: `Order ${order}`}, {tap: /^You have initiated a return/}];
const back: Step = {run: {action: 'GO_BACK'}};

/** An order's lines, as the order pages hand them over. */
function linesOf(shop: Shop, wanted: number) {
  const {orders, products} = shop.context().world;
  return (orders.find(({number}) => number === wanted)?.lines ?? []).map(({title, quantity, variantId, productId}) => {
    const url = `${shop.address}/cdn/shop/files/${products.find(({id}) => id === productId)?.pictures[0]?.file}`;
    const product = {id: `gid://shopify/Product/${productId}`};
    const variant = {id: `gid://shopify/ProductVariant/${variantId}`, title: 'Standard', image: {url}, product};
    return {title, quantity, variant};
  });
}

function review(shop: Shop) {
  const selectedItems = linesOf(shop, 1009);
  const each = (value: unknown) => Object.fromEntries(selectedItems.map(({variant}) => [variant.id, value]));
  return page('ReturnReviewV2', {params: {selectedItems, itemCount: each(1), sizes: each('Standard')}});
}

const unpacked = page('OrderDetailsV2', {params: {orderId: 'gid://shopify/Order/8014'}});

export const returnStops: Stop[] = [
  {name: 'returns cancel reasons', ...asha, open: unpacked, steps: [...toReasons, {tap: /by mistake/}], shows: ['#1014']},
  {
    name: 'returns cancelled',
    ...asha,
    open: unpacked,
    steps: [...toReasons, {tap: 'Others'}, {type: 'We are moving', into: 'Why do you want to cancel?'}, {tap: 'Cancel Order'}],
    shows: ['Your order has been cancelled', '2 Items cancelled'],
  },
  {
    name: 'returns another address',
    signedIn: 'ravi',
    open: page('RescheduleDelivery', {params: {awb: 'VELX10001', reschedulePincode: '400001'}}),
    steps: [{tap: /10 PM$/}, {type: '7, Mint Road', into: 'Address'}],
    shows: ['Enter alternate address', '400001'],
  },
  {
    name: 'returns rescheduled',
    ...asha,
    open: page('RescheduleDelivery', {params: {awb: 'VELX10101'}}),
    steps: [{tap: /10 PM$/}, {type: '9876500000', into: 'Mobile number'}, {tap: 'Reschedule delivery'}],
    shows: ['Reschedule request submitted'],
  },
  {name: 'returns picker', signedIn: 'ravi', open: shipment(999), steps: ropeAndBites, shows: ['Select all Items']},
  {
    name: 'returns reasons',
    signedIn: 'ravi',
    open: shipment(999),
    steps: [...ropeAndBites, next, {tap: /does not like/}],
    shows: ['Return eligibility till', 'Check guidelines', 'Non - returnable items policy'],
    screens: 2,
  },
  {
    name: 'returns guidelines',
    ...asha,
    open: shipment(1006),
    steps: [{tap: 'Try again'}, {tap: /does not like/}, {tap: 'Check guidelines'}],
    shows: ['Image guidelines'],
  },
  {
    name: 'returns review',
    ...asha,
    stored: {userAddress: '12, Lotus Court, MG Road, Bengaluru'},
    open: review,
    steps: [confirm],
    shows: ['Lotus Court'],
  },
  {
    name: 'returns done',
    ...asha,
    open: page('ReturnDoneV2', {params: {price: 349, orderId: 'VELX10091'}}),
    shows: ['RETURN ID: VELX10091', '₹349 refund'],
  },
  {
    name: 'returns from the parcel back to the list',
    ...asha,
    ...withFile,
    open: shipment(1009),
    steps: [...toGlowBall, ...photo, next, confirm, next, {tap: 'Go to my orders'}],
    shows: ['You are returning 1 item'],
  },
  {name: 'returns classic picker', ...classic, open: shipment(999), steps: toRope, shows: ['Item is valid for return till']},
  {name: 'returns classic steps', ...classic, open: shipment(999), steps: [...toIssue, next], shows: ['Upload image to proceed']},
  {name: 'returns classic photos', ...classic, ...withFile, open: shipment(999), steps: described, shows: ['16/200']},
  {
    name: 'returns classic confirmation',
    ...classic,
    stored: (shop) => ({priceMap: Object.fromEntries(linesOf(shop, 999).map(({variant}) => [variant.id, '249.5']))}),
    open: (shop) => page('ConfirmReturn', {params: {title: 'Confirm Return', variant: linesOf(shop, 999)[0]?.variant, count: 2}}),
    steps: [confirm],
    shows: ['₹499', 'Pickup address'],
  },
  {
    name: 'returns classic submitted',
    ...asha,
    open: page('ReturnRequestSubmitted', {params: {title: 'Return Order'}}),
    shows: ['Next Steps'],
  },
  {
    name: 'returns classic from the parcel back to the list',
    ...classic,
    ...withFile,
    open: shipment(999),
    steps: [...described, next, confirm, {tap: 'CONFIRM'}, {tap: 'Track return request'}],
    shows: ['You are returning 2 items'],
  },
  {
    name: 'returns classic details',
    ...asha,
    open: page('orders-classic'),
    steps: toDetails(1004),
    shows: ['#1004_10042', 'Refund Will Be Credited'],
  },
  {
    name: 'returns classic details of a rejection',
    ...asha,
    open: page('orders-classic'),
    steps: [...toDetails(1007), {see: '#1007_10072'}, back, back, ...toDetails(1006)],
    shows: ['#1006_10061', 'Return Rejected', 'NEED HELP?'],
  },
  {
    name: 'returns classic from the order to the details',
    ...classic,
    ...withFile,
    open: page('orders-classic'),
    steps: [
      ...[{tap: 'Order 999'}, {tap: 'RETURN'}, {tap: / Bed/}, ...described.slice(toRope.length), next, confirm, {tap: 'CONFIRM'}],
      ...[{tap: 'Track return request'}, {see: 'You are returning 1 item'}, {run: page('orders-classic')}, ...toDetails(999)],
    ],
    shows: [/#999_\d+/, 'The item is damaged', 'Under Review'],
  },
];
