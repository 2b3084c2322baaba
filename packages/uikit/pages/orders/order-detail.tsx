/*
 * Draws a sample order page: the status band, the item cards, fixed totals and up to two address
 * cards. The status picks both the colour and the buttons from one table. The totals don't follow
 * the items: $42.00 less $3.44 plus $0.00 gives the $38.56 shown for any order. The button at the
 * end only writes to the developer log.
 */
import {log} from '#/corvana-core/developer-log/log';
import {asList} from '#/corvana-core/templates/values';
import {joinParts} from '#/platform/values';
import {ScrollView, View} from '#/platform/views';
import {Button} from '../../buttons/button';
import {BlockCard} from '../../cards/block-card';
import {Card} from '../../cards/card';
import {demoPicture} from '../../demo-pictures';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {Glyph} from '../../primitives/glyph';
import {WhiteBox} from '../../primitives/white-box';
import {TableCell} from '../../rows/table-cell';
import type {ColorName} from '../../templates/cards/fulfilment-colors';
import {type OrderFacts, StatusBand} from './status-band';

type Address = Partial<
  Record<
    | 'first_name'
    | 'last_name'
    | 'company'
    | 'email'
    | 'phone'
    | 'address_1'
    | 'address_2'
    | 'city'
    | 'state'
    | 'country'
    | 'postcode',
    string
  >
>;
type Item = {name?: string; price_display?: string; quantity?: number};
/**
 * The two address keys differ in the case of their first letter, `ShippingAddress` and
 * `billingAddress`; data spelled otherwise leaves that card out.
 */
type Attributes = OrderFacts & {items?: Item[]; ShippingAddress?: Address; billingAddress?: Address};

/**
 * Each entry holds the colour first and then the captions of its buttons, if it has some. Keys are
 * compared letter for letter, so 'processing' finds nothing. Captions also serve as React keys and
 * must differ within an entry.
 */
const statuses = new Map<unknown, [ColorName, ...buttons: string[]]>([
  ['Processing', ['primary', 'Track']],
  ['On hold', ['warning']],
  ['Completed', ['success', 'Order Again']],
  ['Cancelled', ['grey', 'Order Again']],
  ['Failed', ['danger', 'Order Again']],
  ['Refunded', ['demiDark', 'Order Again']],
  ['Pending payment', ['dark', 'Complete Order', 'Cancel Order']],
]);

/**
 * The band puts an opening bracket before the count, so the closing one has to come with this
 * text.
 */
const WORDS = {items: 'Items) [displayed on top bar]', payment: 'Payment using'};
const META = ['Blue', 'Size: XL'].map((title) => ({iconName: 'tag', title}));

/** A demonstration of an order's page: its amounts are fixed, and its buttons do nothing. */
export function OrderDetail({attributes}: {attributes: Attributes}) {
  const {status} = attributes;
  // 'Pending payment' gives the colour 'dark' and two buttons; an unknown or missing status gives
  // 'demiDark' and none. The lookup takes the status as sent, before it is put in capitals for the
  // band.
  const [colorName, ...buttons] = statuses.get(status) ?? (['demiDark'] as const);
  return (
    <ScrollView>
      <WhiteBox>
        <StatusBand {...attributes} status={status?.toUpperCase()} colorName={colorName} words={WORDS}>
          <View style={arrange.row}>
            {buttons.map((label) => (
              <Button key={label} small status="dark">
                {label}
              </Button>
            ))}
          </View>
          {status === 'Processing' ? (
            <View style={arrange.row}>
              <Glyph name="truck" size={14} status="grey" />
              <CorvanaText category="bodySubText" status="grey">
                Order shipped through Velmora Express
              </CorvanaText>
            </View>
          ) : null}
        </StatusBand>
        <BlockCard attributes={{title: 'Order Details', accessButton: 'Invoice'}}>
          {asList<Item>(attributes.items).map(({name, price_display, quantity}, place) => (
            <Card
              key={place}
              attributes={{
                type: 'type-2',
                featureImg: demoPicture('tug-rope'),
                title: name,
                excerpt: joinParts([price_display, quantity], ' x '),
                meta: META,
              }}
            />
          ))}
          <TableCell attributes={{title: 'Sub Total', value: '$42.00'}} />
          <TableCell attributes={{title: 'Coupon Discount', value: '-$3.44'}} />
          <TableCell attributes={{title: 'Shipping Cost', value: '$0.00'}} />
          <TableCell attributes={{title: 'Order Total', value: '$38.56', type: 'total'}} />
        </BlockCard>
        <AddressCard title="Shipping Address" address={attributes.ShippingAddress} />
        <AddressCard title="Billing Address" address={attributes.billingAddress} />
        <View style={arrange.padded}>
          <Button block onPress={() => log('Continue Shopping')}>
            Continue Shopping
          </Button>
        </View>
      </WhiteBox>
    </ScrollView>
  );
}

/**
 * An address that is missing draws no card, while an empty object still draws the title.
 */
function AddressCard({title, address}: {title: string; address?: Address}) {
  if (!address) return null;
  const {first_name, last_name, company, email, phone, address_1, address_2, city, state, country, postcode} = address;
  const region = joinParts([joinParts([state, country]), postcode], '-');
  // Empty lines keep their place and are hidden instead of removed. The bold style goes by place
  // 0, so it belongs to the name: if the name is empty, the company doesn't turn bold.
  const lines = [joinParts([first_name, last_name], ' '), company, email, phone, address_1, address_2, city, region];
  return (
    <BlockCard attributes={{title, accessButton: '', childContainerStyle: arrange.padded}}>
      {lines.map((line, place) => (
        <CorvanaText key={place} category={place ? 'bodyParagraph' : 'bodyParagraphBold'} status="demiDark" hideText={!line}>
          {line}
        </CorvanaText>
      ))}
    </BlockCard>
  );
}
