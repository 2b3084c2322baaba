import type {ProductDetailModel} from '#/commerce/product/purchase/use-product-detail-v2';
import type {BlockViewProps} from '#/corvana-core/types';
import {View} from '#/platform/views';
import {styles} from '../../tile/sheets/sheet-styles';
import {SizeSheet} from '../../tile/sheets/size-sheet';
import {SERVICE_TAG} from '../tags';
import {ProductOptions} from '../variants/chips';
import {useVariantChoice} from '../variants/use-variant-choice';

interface Props extends BlockViewProps {
  /** The bar's own, so that it shows an add or a booking that outlasts the sheet. */
  detail: ProductDetailModel;
  setOpenSizeChartModal(isOpen: boolean): void;
}

/** A product with a size chart is added only after the shopper has confirmed the size. */
export function ProductVariantsModal({detail, setOpenSizeChartModal, ...props}: Props) {
  const {product, variants, hasChoice, chosen, choose} = useVariantChoice(props);
  const {currentVariantInStock: isAvailable, selectedVariant} = detail;
  const close = () => setOpenSizeChartModal(false);

  async function confirm() {
    if (isAvailable && detail.hasTag(SERVICE_TAG))
      detail.buyNow().catch((error) => console.error('The booking did not start:', error));
    else if (isAvailable) await detail.addToCart({});
    close();
  }

  const chips = hasChoice && <ProductOptions {...{variants, chosen, choose}} isSizeChartModal />;

  return (
    <SizeSheet
      visible
      onClose={close}
      tags={detail.tags}
      onAction={props.onAction}
      options={<View style={styles.options}>{chips}</View>}
      button={{isAvailable, isBusy: detail.addtoCartLoading || detail.buyNowLoading, onPress: confirm}}
      chartOf={{attributes: {product, selectedVariant}, blockData: product}}
    />
  );
}
