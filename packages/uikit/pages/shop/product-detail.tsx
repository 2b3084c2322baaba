/*
 * Lays out a product page from one demonstration record. The component keeps the record in state,
 * draws its pictures and prices first, then has it turned into a list of attribute objects, each
 * drawn by a ProductInfo. The order of that list is the order on the screen. The action buttons
 * stand after the scroll view, so they stay put while the rest moves.
 */
import {useState} from 'react';
import {log} from '#/corvana-core/developer-log/log';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {PageScrollView} from '#/platform/views';
import {color} from '../../../corvana-ui/theme/tokens';
import {WhiteBox} from '../../primitives/white-box';
import {ActionButtons} from '../../product-detail/action-buttons';
import {ProductData} from '../../product-detail/product-data';
import {ProductImage} from '../../product-detail/product-image';
import {ProductInfo} from '../../product-detail/product-info';
import {ActionBar} from '../../rows/action-bar';
import {demoProduct} from './demo-product';

/**
 * The parameter type is derived from demoProduct, so renaming a field there fails to compile here.
 */
function sectionsOf({description, variations, paymentOptions, productReview, categories}: ReturnType<typeof demoProduct>) {
  // The list has the same length and order at each call, which is why the position can serve as
  // key. The colours are passed twice, with and without a variationType, and the sizes number 15,
  // just over the 14 in their title.
  return [
    {blockTitle: 'About Product', text: description},
    {blockTitle: 'Select Color', variations: variations.color, variationType: 'color'},
    {blockTitle: 'Select Color', variations: variations.color},
    {blockTitle: '', counter: true},
    {blockTitle: 'Select Payment Method', paymentOptions},
    {blockTitle: 'Select Size (If >14 Items)', accessButton: 'Size Chart', variations: variations.size},
    {
      blockTitle: 'Large text variations',
      accessButton: 'More action',
      variations: variations.largeVariations,
      variationType: 'largeText',
    },
    {blockTitle: 'Check Shipping Cost', pinCheck: true},
    {blockTitle: 'Reviews', accessButton: 'Read all reviews', productReview},
    {blockTitle: 'Categories', linkCloud: categories},
    {blockTitle: 'Tags', linkCloud: categories},
    {blockTitle: 'Pick a date', datePicker: true},
  ];
}

/**
 * Stands outside the component, so both bars get the same function at each render.
 */
const goSomewhere = () => log('Go Somewhere');

/** A demonstration of a product page. Its product is none of the shop's, so nothing can be bought on it. */
export function ProductDetail() {
  // The function is handed over uncalled: React runs it for the first render and keeps the result,
  // so later renders reuse the same lists.
  const [product] = useState(demoProduct);
  // The inset becomes padding under the action buttons, which keeps them above the system's own
  // bar at the lower edge.
  const {bottom} = useSafeAreaInsets();
  return (
    <WhiteBox style={{flexGrow: 1, flexShrink: 1, paddingBottom: bottom, backgroundColor: color.light}}>
      <PageScrollView keyboardShouldPersistTaps="handled">
        <ProductImage attributes={{imageList: product.images}} />
        <ProductData
          attributes={{
            title: product.title,
            regularPrice: product.mrp,
            salePrice: product.sellingPrice,
            salePercentage: '20% OFF',
            vendorName: product.seller,
            stockPhrase: 'Only 1 Left in Stock',
          }}
        />
        {sectionsOf(product).map((attributes, place) => (
          <ProductInfo key={place} attributes={attributes} />
        ))}
        <ActionBar attributes={{title: 'Go Somewhere'}} onPress={goSomewhere} />
        <ActionBar attributes={{title: 'Go Somewhere', leftIcon: 'settings'}} onPress={goSomewhere} />
      </PageScrollView>
      <ActionButtons attributes={{addCartText: 'Add to Cart', buyNowText: 'Buy Now'}} />
    </WhiteBox>
  );
}
