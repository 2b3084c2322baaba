/*
 * Tells the shopper what the member discount is worth on one cart line. The percentage comes from
 * the programme's settings, the amount from the line's price and quantity, and the right to see it
 * from the user or from the cart in the app's storage. Because these are read through hooks, the
 * text follows the cart while the block itself stays mounted.
 */
import {linePrices} from '#/commerce/cart-page/line-prices';
import {currencyHelper} from '#/commerce/money/price';
import type {ShopifyCartLine} from '#/commerce/types';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {useTexts} from '#/corvana-screens/texts/translations';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';
import {hasPlanMark, type Line, linesOf, variantOf} from '../membership';
import {memberDiscount, memberPercentage} from '../prices';
import {look, useIsMember, useProgrammeSettings} from './programme';

const INK = '#3b3b3b';

/** Under a line of the cart: what a member saves on it. The older kit's card hands over the edge of its line. */
export function SpecialText({blockData}: {blockData?: unknown}) {
  const {t} = useTexts();
  const percentage = memberPercentage(useProgrammeSettings());
  const isMember = useIsMember();
  // A plan in the cart counts like a membership here, so the saving already shows before the plan
  // is paid for.
  const isJoining = useAppStorage(({shopifyCart}) => linesOf(shopifyCart).some(hasPlanMark));
  // Accepts both an edge, which wraps its line in node, and the bare line.
  const given = (blockData ?? {}) as Line & {node?: Line};
  const line = given.node ?? given;
  const price = variantOf(line)?.price;
  // A missing price gives NaN and a missing quantity gives 0; both are falsy, so the next line
  // treats them as free and no NaN is displayed.
  const amount = (line.quantity ?? 0) * Number(price?.amount);
  const isFree = !amount || (line.merchandise && linePrices(line as ShopifyCartLine).isLineItemFree);
  if (percentage === undefined || !(isMember || isJoining) || isFree || hasPlanMark(line)) return null;
  return (
    <View style={[look.row, styles.band]}>
      <Icon name="tag" size={12} color={INK} />
      <ThemeText size="sm" fontFamily="bold" color={INK} style={look.shrinking}>
        {`${t('Orrinel member discount is')} ${currencyHelper(memberDiscount(amount, percentage), price?.currencyCode)}`}
      </ThemeText>
    </View>
  );
}

const styles = StyleSheet.create({band: {paddingHorizontal: 8, paddingVertical: 4, borderRadius: 4, backgroundColor: '#E7E7E7'}});
