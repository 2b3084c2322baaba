/*
 * Defines sample pages around the shopper's account, with the list of rows that open them. One
 * shows blocks under conditions, one reads the cart through the shared source, and one fills its
 * text from page state. Rows and pages are tied only by the page id, so both have to change
 * together.
 */
import {freeDeliveryFrom} from '../../content/delivery';
import {block, cartSource, heading, openPage, page, type SampleBlock, type Samples} from './sample';

const row = (title: string, subTitle: string, leftIcon: string) =>
  block('corvana/actionbar', {title, subTitle, leftIcon, type: 'title'});

/**
 * The condition becomes the item's attributes and the shown block its only child, so one condition
 * governs exactly one row.
 */
const onlyIf = (condition: Record<string, unknown>, shown: SampleBlock) =>
  block('corvana/app-condition-block-item', condition, [shown]);

/**
 * The limit is a string, and the comparison includes the limit itself, in line with the row's text
 * '500 points or more'.
 */
const manyPoints = {namespace: 'loyalty', key: 'points', compare: 'gteq', value: '500'};

/**
 * The delivery limit is put into the text when the module loads, from the same constant that the
 * routes use for '{freeDeliveryFrom}', so the two cannot differ.
 */
const club = page('sample-club', 'Velmora Club', [
  heading('Your benefits'),
  block('corvana/app-condition-block', {}, [
    onlyIf({condition_type: 'guest_user'}, row('Members save more', 'Sign in to see your benefits', 'lock')),
    onlyIf({condition_type: 'user_logged_in'}, row('Free delivery', `On every order from ₹${freeDeliveryFrom}`, 'truck')),
    onlyIf(
      {condition_type: 'use_user_tags_contain', user_tags: 'dog, cat'},
      row('Grooming day', 'For dogs and cats', 'scissors'),
    ),
    onlyIf({condition_type: 'use_metafields', metafields: {manyPoints}}, row('Gold paw', 'You have 500 points or more', 'award')),
  ]),
]);

const delivery = page(
  'sample-delivery',
  'Delivery',
  [block('shopify/address-chooser-modal-wrapper'), block('shopify/cart-line-items')],
  {
    attributes: {showLoadingTillData: true},
    dataSource: cartSource,
  },
);

/**
 * The dependencies belong beside the block's attributes, not among them, and are therefore added
 * to the result of block(). They name the two page state fields that the texts read; a text that
 * reads another field needs it listed too. Before either is set, the fallbacks give 'Region',
 * 'Postal code' and 0 regions.
 */
const abroad = page('sample-country', 'Send a gift abroad', [
  block('corvana/shopify-address-listener'),
  heading('Where does it go?'),
  block('corvana/layout', {renderType: 'normal', style: {paddingHorizontal: 16}}, [
    block('corvana/floating-label-input', {name: 'country', label: 'Country', defaultValue: 'India'}),
  ]),
  {
    ...block('corvana/actionbar', {
      type: 'title',
      title:
        'We will ask for {{pageState.addressLabels?.province ?? "Region"}} and {{pageState.addressLabels?.zip ?? "Postal code"}}',
      subTitle: '{{pageState.provinceList?.length ?? 0}} regions to choose from',
    }),
    dependencies: {pageState: ['addressLabels', 'provinceList']},
  } as SampleBlock,
]);

/**
 * The last three rows open the pages listed below; the others name screens by id alone.
 */
export const accountSamples: Samples = {
  title: 'Account',
  rows: [
    {title: 'Profile with phone number', action: openPage('UserProfileUpdate')},
    {title: 'Change password', action: openPage('UserPasswordUpdate')},
    {title: 'Ask for a code by e-mail', action: openPage('EmailOtpRequest')},
    {title: 'Enter a mailed code', action: openPage('EmailOtpVerify')},
    {title: 'Details of a new account', action: openPage('AccountDetails')},
    {title: 'Blocks for some shoppers', action: openPage('sample-club')},
    {title: 'Delivery address of the cart', action: openPage('sample-delivery')},
    {title: 'Address labels by country', action: openPage('sample-country')},
  ],
  pages: [club, delivery, abroad],
};
