/*
 * Lists the cart's price details as rows of label and amount, from ready-made texts that useCart
 * supplies. Shop settings can hide the first price and the final total, while savings and delivery
 * depend on the cart itself. The table does no sums of its own.
 */
import {useCartRenewal} from '#/commerce/cart-page/newer-cart';
import {useCart} from '#/commerce/cart-page/use-cart';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {View} from '#/platform/views';
import {ThemeText} from '../../../corvana-ui/atoms/theme-text';

/**
 * Defaults to false, so a row is shown until the shop sets its switch.
 */
const isHidden = (setting: string) => Boolean(getExtensionConfig('shopify', setting, false));

/** What the cart costs, and how that comes about. */
export function SummaryTable() {
  const {styles, theme} = useStyles(sheet);
  const {totalQuantity = 0, cartTotalSavings, ...shown} = useCart();
  const {t} = useTexts();
  // Called for its effect alone; nothing here uses a result.
  useCartRenewal();
  // An undefined amount fails the comparison and a text such as "56.00" is compared as a number.
  // The empty text then leaves the whole row out.
  const savings = cartTotalSavings > 0 ? `- ${shown.cartTotalSavingsWithCurrency}` : '';
  // The plural starts at two: a quantity of 0 or 1 reads Item.
  return (
    <View style={styles.table}>
      <ThemeText size="md" fontFamily="medium" color={theme.colors.text}>
        {`${t('Price Details')} (${totalQuantity} ${t(totalQuantity > 1 ? 'Items' : 'Item')})`}
      </ThemeText>
      {isHidden('hide_total_mrp_cart') ? null : (
        <Row id="cart-mrp" label="Total MRP" amount={shown.cartTotalPricelwithCurrency} />
      )}
      {savings ? <Row id="cart-savings" label="Savings" amount={savings} /> : null}
      {shown.isFreeShipping ? null : <Row id="cart-delivery" label="Delivery Fee" amount={shown.shippingFeeWithCurrency} />}
      {isHidden('hide_total_amount_cart') ? null : (
        <View style={styles.total}>
          <Row id="cart-amount" label="Total amount" amount={shown.cartTotalPayableWithCurrency} bold />
        </View>
      )}
    </View>
  );
}

function Row({id, label, amount, bold}: {id: string; label: string; amount: string; bold?: boolean}) {
  const {styles, theme} = useStyles(sheet);
  // as const keeps 'bold' and 'regular' as literal types, which the font prop needs after the
  // spread.
  const look = {color: theme.colors.text, fontFamily: bold ? 'bold' : 'regular'} as const;
  return (
    <View style={styles.row}>
      <ThemeText testID={`${id}-title`} {...look}>
        {label}
      </ThemeText>
      <ThemeText testID={id} {...look}>
        {amount}
      </ThemeText>
    </View>
  );
}

const sheet = createStyleSheet(({colors}) => ({
  table: {paddingHorizontal: 12, paddingVertical: 16, gap: 10, backgroundColor: colors.background},
  row: {flexDirection: 'row', justifyContent: 'space-between'},
  total: {paddingTop: 10, borderTopWidth: 1, borderTopColor: colors.separator},
}));
