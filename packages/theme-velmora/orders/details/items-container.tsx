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

/** All lines of an order, and its bill. */
export function ItemsContainer({data}: {data: OrderDetailsRecord | undefined}) {
  const fee = (name: string) => CurrencyFormatter(data?.shippingLines?.find(({code}) => code === name)?.amount) ?? '₹0';
  return (
    <Card title="Items">
      <ItemTiles items={linesOfShipments(data?.shipments)} />
      <DashedLine />
      <BillRow label="Total MRP" value={CurrencyFormatter(data?.subTotal)} />
      <BillRow label="Discount On MRP" value={`- ${CurrencyFormatter(data?.discount) ?? ''}`} />
      <BillRow label="COD Fee" value={CurrencyFormatter(data?.delivery_fee) ?? 'FREE'} />
      <BillRow label="Delivery Fee" value={fee('DELIVERY_FEE')} />
      <BillRow label="Platform Fee" value={fee('PLATFORM_FEE')} />
      <BillRow label="Total amount" value={CurrencyFormatter(data?.total)} isTotal />
    </Card>
  );
}
