/*
 * Draws the lines of all shipments of an order and below them its bill. Most fees are looked up by
 * code among the shipping lines, while subtotal, discount, COD fee and total are fields of the
 * record itself. Nothing is added up here: the total is shown as it came, so it does not follow
 * from the rows above it.
 */
import {Text, View} from '#/platform/views';
import {DashedLine} from '../../cart/dashed-line';
import {CurrencyFormatter} from '../../design/currency';
import {linesOfShipments} from '../model/lines';
import type {OrderDetailsRecord} from '../model/records';
import {Card} from '../parts/card';
import {ItemTiles} from '../parts/item-tile';
import {look} from '../parts/look';

function BillRow({label, value, isTotal}: {label: string; value?: string; isTotal?: boolean}) {
  const style = isTotal ? look.heading : look.text;
  return (
    <View style={look.row}>
      <Text style={[style, look.fill]}>{label}</Text>
      <Text style={style}>{value}</Text>
    </View>
  );
}

/**
 * Shown for a fee the order does not have, and also compared as text to leave out the rarer rows.
 * It has to match how the formatter writes zero, or a rare fee of zero would get a row of its own.
 */
const NO_FEE = '₹0';

/** What only some products bring. */
const RARER_FEES = [
  ['SAMPLE_FEE', 'Sample Fee'],
  ['PRESCRIPTION_VERIFICATION_FEE', 'Prescription Verification Fee'],
] as const;

/** All lines of an order, and its bill. */
export function ItemsContainer({data}: {data: OrderDetailsRecord | undefined}) {
  const fee = (name: string) => CurrencyFormatter(data?.shippingLines?.find(({code}) => code === name)?.amount) ?? NO_FEE;
  return (
    <Card title="Items">
      <ItemTiles items={linesOfShipments(data?.shipments)} />
      <DashedLine />
      <BillRow label="Total MRP" value={CurrencyFormatter(data?.subTotal)} />
      <BillRow label="Discount On MRP" value={`- ${CurrencyFormatter(data?.discount) ?? ''}`} />
      <BillRow label="COD Fee" value={CurrencyFormatter(data?.delivery_fee) ?? 'FREE'} />
      <BillRow label="Delivery Fee" value={fee('DELIVERY_FEE')} />
      <BillRow label="Platform Fee" value={fee('PLATFORM_FEE')} />
      {RARER_FEES.map(([name, label]) => fee(name) !== NO_FEE && <BillRow key={name} label={label} value={fee(name)} />)}
      <BillRow label="Total amount" value={CurrencyFormatter(data?.total)} isTotal />
    </Card>
  );
}
