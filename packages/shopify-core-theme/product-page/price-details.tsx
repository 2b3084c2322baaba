/*
 * Shows a bottom sheet that sets the regular price against the selling price and names the saving
 * below. It calculates nothing: the amounts arrive ready for display, and visibility belongs to
 * the caller.
 */
import type {LegacyProductDetailModel} from '#/commerce/product/purchase/use-product-detail';
import {useTexts} from '#/corvana-screens/texts/translations';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {AppModal} from '#/corvana-ui/controls/app-modal';
import {TableCell} from '#/corvana-ui/rows/table-cell';
import {TitleRow} from '#/corvana-ui/sheets/title-row';
import {StyleSheet} from '#/platform/views';

interface Props {
  visible: boolean;
  onClose(): void;
  /**
   * Only these four members are needed, so the caller can pass its whole product model.
   */
  prices: Pick<LegacyProductDetailModel, 'regularPrice' | 'salePrice' | 'savedAmount' | 'salePercentage'>;
  /**
   * Handed in by the caller, so that the saving can match the colours of the price line.
   */
  savingColor: string;
}

/** How the price of a variant that is on sale comes about. */
export function PriceDetails({
  visible,
  onClose,
  prices: {regularPrice, salePrice, savedAmount, salePercentage},
  savingColor,
}: Props) {
  // Translates only the fixed part of the saving sentence; the titles are passed on as they stand.
  // An amount of $5 and a percentage of 20% end the sentence with "$5 (20% OFF)", so the
  // percentage must bring its own sign.
  const {t} = useTexts();
  const {ground, ink} = useSurface();
  return (
    <AppModal place="bottom" visible={visible} onClose={onClose} style={[styles.sheet, {backgroundColor: ground}]}>
      <TitleRow
        title="Price details"
        size="lg"
        color={ink()}
        closeId="price-detail-close"
        onClose={onClose}
        style={styles.head}
      />
      <TableCell attributes={{title: 'Maximum Retail Price', subTitle: 'Including all Taxes', value: regularPrice}} />
      <TableCell attributes={{title: 'Selling Price', value: salePrice}} />
      {/* The shop's money format may hold markup. */}
      <ThemeText striptags color={savingColor} style={styles.saving}>
        {`${t('Total savings for this product is')} ${savedAmount} (${salePercentage} OFF)`}
      </ThemeText>
    </AppModal>
  );
}

const styles = StyleSheet.create({
  sheet: {padding: 12, paddingBottom: 24, borderTopLeftRadius: 16, borderTopRightRadius: 16},
  head: {padding: 8, marginBottom: 4},
  saving: {marginTop: 12, textAlign: 'center'},
});
