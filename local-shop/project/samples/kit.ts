/*
 * Defines three sample pages, an address form, a set of fields and buttons, and a nested menu,
 * with the rows that open them. Small builders fill in the shared attributes and let a last
 * argument override them. The form and the buttons page share the same scrolling layout. The
 * kennel in the cart button is looked up in the seeded catalogue when the module loads.
 */
import {seedProducts} from '../../catalogue/catalogue';
import {block, openPage, page, type SampleBlock, type Samples, withIds} from './sample';

/** A list would drop the fields that scroll out of sight, and with them what was typed. */
const withFields = {
  renderType: 'normal',
  renderInScroll: true,
  insideSafeAreaView: true,
  rootContainerStyle: {flex: 1},
  contentContainerStyle: {flex: 1},
  scrollViewContentContainerStyle: {padding: 16},
};

/**
 * nextFieldName must be the name of another field on the form. Left out, it is undefined and
 * disappears when the page is turned into JSON.
 */
const line = (name: string, label: string, nextFieldName?: string, more = {}) =>
  block('corvana/floating-label-input', {name, label, nextFieldName, ...more});

/**
 * The override is shallow: a wholeContainerStyle passed in replaces the whole object, which is why
 * 'View Cart' repeats the bottom margin of 12 beside its alignment.
 */
const button = (content: string, more: Record<string, unknown>) =>
  block('corvana/button', {content, status: 'primary', baseSize: true, wholeContainerStyle: {marginBottom: 12}, ...more});

const saveAddress = button('Save Address', {corvanaAction: {action: 'SET_GUEST_ADDRESS'}, wholeContainerStyle: {margin: 12}});

/**
 * The fields form a chain by name: email, firstName, lastName, address1, zip, phone, city. A field
 * added in the middle has to be linked from the one before it. Country and province are hidden
 * fields with fixed values. The save button sits in the sticky footer, apart from the scrolling
 * fields.
 */
const form = page(
  'sample-form',
  'New address',
  [
    line('email', 'Email', 'firstName', {leftIcon: 'mail', autoCompleteType: 'email'}),
    line('firstName', 'First Name', 'lastName'),
    line('lastName', 'Last Name', 'address1'),
    line('address1', 'Address', 'zip', {leftIcon: 'home'}),
    line('zip', 'PIN code', 'phone', {type: 'number', maxLength: 6}),
    line('phone', 'Phone', 'city', {type: 'number', leftIcon: 'phone'}),
    block('corvana/form-input', {name: 'city', label: 'City', caption: 'We deliver all over Karnataka', captionIcon: 'truck'}),
    block('corvana/form-input-hidden', {name: 'country', value: 'India'}),
    block('corvana/form-input-hidden', {name: 'province', value: 'Karnataka'}),
  ],
  {attributes: withFields, stickyFooter: {blocks: withIds([saveAddress], 'sample-form-footer')}},
);

/**
 * Only the first variant is used. The seed must hold this handle with at least one variant, as its
 * id goes into the cart line below.
 */
const kennel = seedProducts(new Date()).find(({handle}) => handle === 'limited-kennel')?.variants[0];
/**
 * The quantity is repeated in words in the button's label and success message, so all three change
 * together.
 */
const threeKennels = [{variantId: `gid://shopify/ProductVariant/${kennel?.id}`, quantity: 3}];

/**
 * Where another block type is wanted, only the attributes of button() are taken over, which keeps
 * the shared look and leaves its block name behind. The text block reads the phone field's value
 * from the form data under 'mobile', so it depends on that field's name.
 */
const buttons = page(
  'sample-buttons',
  'Fields and buttons',
  [
    block('corvana/input', {name: 'username', label: 'Email', type: 'email-address', leftIcon: 'mail'}),
    block('corvana/input', {name: 'password', label: 'Password', type: 'password', leftIcon: 'lock'}),
    block('corvana/ActionButton', {...button('Login', {}).attributes, corvanaAction: {action: 'LOGIN_USER'}}),
    block('corvana/phone-input', {name: 'mobile'}),
    block('corvana/text', {
      content: '{{pageState._formData?.mobile?.formated ?? ""}}',
      fontColor: '#8A8F98',
      style: {marginBottom: 16},
    }),
    button('Our services', {outline: true, corvanaAction: openPage('sample-content')}),
    block('corvana/action-button', {
      ...button('Add three kennels', {status: 'success', iconName: 'shopping-cart'}).attributes,
      corvanaAction: {action: 'MANAGE_CART', params: {lineItemsToAdd: threeKennels}},
      showMessage: true,
      successMessage: 'Three kennels are in your cart',
    }),
    button('View Cart', {
      small: true,
      status: 'light',
      wholeContainerStyle: {alignSelf: 'center', marginBottom: 12},
      corvanaAction: {action: 'OPEN_CART'},
    }),
    button('Add an address', {link: true, small: true, corvanaAction: openPage('sample-form')}),
  ],
  {attributes: withFields},
);

/**
 * Children are entries themselves, so menus nest to any depth; without them the entry is a leaf.
 */
const entry = (title: string, more = {}, children: SampleBlock[] = []) => block('corvana/menu-item', {title, ...more}, children);

/**
 * The title is used as the entry's label, in the action and in its parameters, so the wording
 * stays the same in all three.
 */
const shelf = (title: string, collectionHandle: string, more = {}) =>
  entry(title, {corvanaAction: {action: 'OPEN_COLLECTION', title, params: {collectionHandle, title}}, ...more});

/**
 * Returns an attribute to spread into an entry; the server fills in '{shop}' when the page is
 * served.
 */
const picture = (file: string) => ({featureImg: `{shop}/cdn/shop/files/${file}`});

/**
 * The depth may differ from branch to branch: 'Dog food' lies under Dogs and then Food, while the
 * cats' 'Toys' stands directly beside the group 'Food'. The last entry is marked expandable and
 * holds its shelves without groups.
 */
const menu = page(
  'sample-menu',
  'Shop by pet',
  [
    block('corvana/sub-menu', {}, [
      entry('Dogs', {...picture('face-max.svg'), subTitle: 'Food, toys and beds'}, [
        entry('Food', {}, [shelf('Dog food', 'dog-food'), shelf('Treats', 'treats')]),
        entry('Play and rest', {}, [shelf('Toys', 'toys'), shelf('Beds', 'beds')]),
      ]),
      entry('Cats', {...picture('face-bella.svg'), subTitle: 'Food and toys'}, [
        entry('Food', {}, [shelf('Cat food', 'cat-food'), shelf('Treats', 'treats')]),
        shelf('Toys', 'toys'),
      ]),
      entry('For all pets', {expandable: true, leftIcon: 'heart'}, [
        shelf("Today's deals", 'deals'),
        shelf('Pharmacy', 'pharmacy'),
      ]),
    ]),
  ],
  {attributes: {rootContainerStyle: {flex: 1}, contentContainerStyle: {flex: 1}}},
);

/**
 * Each row's id must match one of the pages listed below.
 */
export const kitSamples: Samples = {
  title: 'Forms and menus',
  rows: [
    {title: 'Address form', action: openPage('sample-form')},
    {title: 'Fields and buttons', action: openPage('sample-buttons')},
    {title: 'Nested menu', action: openPage('sample-menu')},
  ],
  pages: [form, buttons, menu],
};
