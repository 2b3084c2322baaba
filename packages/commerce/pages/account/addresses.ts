/** The address pages. The fields write into the page state's `_formData`, from which the saving actions read. */
import type {AnyRecord, Block, BlockAttributes, InAppPageDefinition} from '#/corvana-core/types';
import {spacing} from '#/corvana-ui/theme/tokens';
import {getShipsToCountries} from '../../countries/ships-to';
import {anchored, around, block, FULL_SCREEN, fromShop, over, type Pages, text} from '../parts';

/**
 * Builds template text, not a value: known('city') gives {{blockItem?.node?.city ?? ""}}. An
 * address being edited fills the field, and without one it starts blank.
 */
const known = (name: string) => `{{blockItem?.node?.${name} ?? ""}}`;
/** The listener publishes the labels that the chosen country uses. */
const localLabel = (name: string) => `{{pageState.addressLabels.${name}}}`;

/**
 * A style that is passed in replaces the default padding and is not merged with it. The outer
 * group of the form passes {} so that its inner group is not padded twice.
 */
const group = (innerBlocks: Block[], style: AnyRecord = {padding: spacing.base}) =>
  around('corvana/layout', {renderType: 'normal', style}, innerBlocks);

const heading = (content: string) => text(content, {category: 'actionTitle', size: 'md', style: {marginBottom: spacing.base}});

/**
 * One name serves as the field's name, as the key of its label and as the property of the address,
 * so the three have to agree.
 */
const choice = (name: string) => ({name, label: localLabel(name), setValueIfOnlyOne: true, defaultValue: known(name)});

const countrySelect = () =>
  block('corvana/select', {
    ...choice('country'),
    // The list is fetched through a call here and through a getter below. Spreading this object
    // into another one would run the getter at once and freeze its result.
    selectListFn: () => getShipsToCountries(),
    // Read when the page opens: at start the shop has not yet said where it ships to.
    get avilableCountries() {
      return getShipsToCountries();
    },
  });

/**
 * The given attributes come last, so a caller can also replace the label or the default value.
 */
const field = (name: string, label: string, attributes: BlockAttributes) =>
  block('corvana/floating-label-input', {name, label, defaultValue: known(name), ...attributes});

/**
 * The province select shows only while address_format contains "province"; a format not yet known
 * counts as empty text and hides it. The hidden id carries the identity of an edited address. Each
 * nextFieldName must match the name of the field that follows, from email through firstName to
 * phone, so renaming or moving a field means changing the one before it as well.
 */
const form = (): Block[] => [
  group(
    [
      block('corvana/shopify-address-listener'),
      group([
        countrySelect(),
        block('corvana/select', {
          ...choice('province'),
          pageState_address_format: '{{pageState.address_format}}',
          selectList: '{{pageState.provinceList}}',
          __display: '{{String(pageState.address_format ?? "").includes("province")}}',
        }),
        heading('Contact Information'),
        field('email', 'Email Id', {nextFieldName: 'firstName'}),
      ]),
    ],
    {},
  ),
  group([
    heading('Shipping Address'),
    anchored('address-id', 'corvana/form-input-hidden', {name: 'id', value: known('id')}),
    field('firstName', localLabel('firstName'), {nextFieldName: 'lastName'}),
    field('lastName', localLabel('lastName'), {nextFieldName: 'address1'}),
    field('address1', localLabel('address1'), {nextFieldName: 'address2'}),
    field('address2', localLabel('address2'), {nextFieldName: 'city'}),
    field('city', '{{pageState.addressLabels?.address2 ? "City" : "Town / City"}}', {nextFieldName: 'zip'}),
    field('zip', 'PIN code', {type: 'number', nextFieldName: 'phone'}),
    field('phone', 'Mobile Number', {type: 'number', caption: 'In case we need to contact you about your order'}),
  ]),
];

/**
 * The three forms share their fields and differ in title, save button and waiting. The button sits
 * in the fixed footer, outside the blocks that scroll.
 */
const formPage = (title: string, save: BlockAttributes, showLoadingTillData: boolean): InAppPageDefinition => ({
  title,
  attributes: {renderType: 'normal', renderInScroll: true, showLoadingTillData, insideSafeAreaView: true, ...FULL_SCREEN},
  blocks: form(),
  fixedFooter: anchored('checkout-sumbit', 'corvana/button', save),
});

const SAVE_NEW = {content: 'Save Address Guest', corvanaAction: {action: 'SET_GUEST_ADDRESS'}};
/**
 * Each name becomes an attribute of the address chooser, such as city with
 * {{blockItem.node.city}}. A further address field reaches the chooser only when it is added here.
 */
const SHOWN = 'id firstName lastName address1 address2 city province company country phone zip formatted'.split(' ');

/**
 * The answer is cut down to the customer, so blockData holds addresses and defaultAddress
 * directly. Loading again on focus brings in an address that was saved on another page. Choosing
 * passes the bare address, while editing passes the whole edge, because the form's defaults look
 * below blockItem.node.
 */
const addressBook = (): InAppPageDefinition => ({
  title: 'Shipping Address',
  attributes: {renderType: 'normal', showLoadingTillData: true, insideSafeAreaView: true, ...FULL_SCREEN},
  dataSource: fromShop('customerAddressList', '{{appStorageStateApi.user}}', 'data.data.customer', {
    attributes: {reloadOnFocus: true},
  }),
  blocks: [
    group([
      block('corvana/button', {
        content: '+ Add new address',
        small: true,
        outline: true,
        corvanaAction: {action: 'OPEN_SHIPPING_ADDRESS_CREATE'},
      }),
    ]),
    block('corvana/address-chooser', {
      dataSource: over('blockData.addresses.edges', {repeatItem: 'DataVariable'}),
      defaultAddressId: '{{pageState.blockData.defaultAddress.id}}',
      ...Object.fromEntries(SHOWN.map((name) => [name, `{{blockItem.node.${name}}}`])),
      loading: false,
      corvanaAction: {action: 'SET_SHIPPING_ADDRESS', params: {address: '{{blockItem.node}}'}},
      corvanaEditAction: {action: 'EDIT_SHIPPING_ADDRESS_CUSTOMER', params: {pageData: '{{blockItem}}'}},
    }),
  ],
});

/**
 * The guest form waits for the address that getLocalAddress supplies. The create form for
 * customers has nothing to load and passes false, as it would otherwise wait for data.
 */
export const addressPages = (): Pages => ({
  addressFields: {
    title: 'Shipping Address',
    attributes: {renderType: 'normal', ...FULL_SCREEN},
    blocks: [block('shopify/edit-address', {style: {}})],
  },
  AddressListCustomerCart: addressBook(),
  shippingAddressCreateGuest: {
    ...formPage('Guest Create Address', {...SAVE_NEW, loading: false}, true),
    dataSource: fromShop('getLocalAddress', ''),
  },
  shippingAddressCreateCustomer: formPage('Create Address', SAVE_NEW, false),
  shippingAddressEditCustomer: formPage(
    'Edit Address',
    {content: 'Save Address', corvanaAction: {action: 'UPDATE_ADDRESS'}},
    true,
  ),
});
