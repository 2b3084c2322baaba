/** The parts of the product tile, from top to bottom. Each knows in which layouts it shows. */

import type {ReactNode} from 'react';
import {ProductBadge} from '#/commerce/product/badges/product-badge';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {ScrollView, Touchable, View} from '#/platform/views';
import {EddWidget} from '../delivery/edd-widget';
import {color} from '../design/tokens';
import {getSettings} from '../settings/settings';
import {styles} from './card-styles';
import {OfferBadge} from './offer-badge';
import {sizesOnSale} from './options';
import {discountLabel, priceOnHome, pricePer100g} from './prices';
import {ProductPicture} from './product-picture';
import type {Face} from './use-tile';

type Part = {tile: Face};

const offerLook = {color: '#D5ED91', textColor: '#025F02', textSize: 10};

/**
 * In the grid the empty line keeps a height of 42, the same as the ribbon's tail, so that a tile
 * without an offer lines up with its neighbours. Elsewhere it is only a gap of 12, and an offer is
 * not shown at all.
 */
export function OfferLine({tile: {item, isGrid}}: Part) {
  const maxWidth = useWindowSize().width / 2.5;
  // The field is a list whose entries are joined by spaces: ['<b>Free</b>', 'bowl'] becomes
  // "<b>Free</b> bowl", and the badge drops the tags. A missing field and an empty list both lead
  // to the plain gap.
  const content = (item.custom_fields as {mf_global_offer1?: string[]} | undefined)?.mf_global_offer1?.join(' ');
  if (!isGrid || !content) return <View style={{height: isGrid ? 42 : 12}} />;
  return <OfferBadge attributes={{...offerLook, content, containerStyle: [styles.offerLine, {maxWidth}]}} />;
}

function RatingCard({tile: {item, isHome, isGrid}}: Part) {
  // Both figures may come as strings or be missing. A missing average becomes NaN, which fails the
  // test for being above 0 and hides the card, while a missing count becomes 0. "4.56" is shown as
  // 4.6.
  const [average, count] = [Number(item.average_rating), Number(item.reviews_count) || 0];
  // The home page shows a rating even when its count is 0; the grid wants at least one review, and
  // a scroller shows none.
  if (!(average > 0) || !(isHome || (isGrid && count > 0))) return null;
  return (
    <View accessible accessibilityLabel={`Rated ${average.toFixed(1)} by ${count}`} style={styles.ratingCard}>
      <ThemeText style={styles.rating}>{average.toFixed(1)}</ThemeText>
      <Icon name="star" solid size={11} color={color.variant_green} />
      <ThemeText style={styles.ratingUserCount}>{count.toFixed(0)}</ThemeText>
    </View>
  );
}

export function Picture({tile}: Part) {
  // imageAspectRatio is height over width, hence the inversion: at 1.25 a picture 200 wide becomes
  // 250 high. The home page ignores it and uses a fixed style.
  const {item, isHome, isGrid} = tile;
  return (
    <View>
      <ProductPicture
        url={tile.pictureUrl}
        style={isHome ? styles.homePicture : {width: '100%', aspectRatio: 1 / item.imageAspectRatio}}
      />
      <View style={styles.overPicture}>
        <RatingCard tile={tile} />
        <View style={styles.badge}>{isGrid ? <ProductBadge slot="bottom-right" product={item.product} /> : null}</View>
      </View>
    </View>
  );
}

export function SizeLine({tile: {item, choice, isHome}}: Part) {
  // The chosen variant is passed on so that the size named here is the one whose price stands
  // below it. A sold-out product gives undefined, and the line disappears.
  const sizes = isHome ? sizesOnSale(item.productNode, choice.variant?.node) : undefined;
  if (!sizes) return null;
  return (
    <View style={styles.row}>
      {sizes.size ? <ThemeText style={styles.totalSize}>{sizes.size}</ThemeText> : null}
      <ThemeText style={[styles.totalSize, styles.sizeCount]}>{sizes.count}</ThemeText>
    </View>
  );
}

export function Prices({tile: {item, choice, isHome, isGrid}}: Part) {
  const {salePrice, regularPrice, onSale} = choice;
  // A search provider lists a sold-out product without any variant.
  const mrp = salePrice || item.salePriceValue;
  // Amount and text are picked as a pair, so that both describe the same price. Without a priced
  // variant they come from the product's lowest price and the item's own text, as for a sold-out
  // product with no variants.
  const [price, priceText] = choice.salePriceWithCurrency
    ? [choice.variant?.node.price, choice.salePriceWithCurrency]
    : [item.productNode.priceRange?.minVariantPrice, item.salePrice];
  const earlierText = choice.regularPriceWithCurrency || item.regularPrice;
  // A scroller gets no label here because SaleTag shows the saving there.
  const discount = isGrid || isHome ? discountLabel(salePrice, regularPrice) : undefined;
  // For 1200 g at 1700 this is 141, from 141.67 cut; 0 means that weight or price is unknown, and
  // the text is left out.
  const per100g = isGrid ? pricePer100g(choice.variant?.node.weight_grams, salePrice) : 0;
  // The second row strikes the earlier price only when there is a sale and that price is above 0;
  // otherwise it gives the current price as the MRP. On the home page outside a grid the struck
  // price goes without the word "MRP", but the plain one keeps it.
  return (
    <>
      <View style={styles.row}>
        <ThemeText style={[styles.salePrice, isHome && styles.homeSalePrice]}>
          {isHome ? priceOnHome(price, priceText) : priceText}
        </ThemeText>
        {discount ? (
          <View style={isGrid ? styles.salePercentageContainer : styles.offTextContainer}>
            <ThemeText style={isGrid ? styles.salePercentage : styles.offerTxt1}>{discount}</ThemeText>
          </View>
        ) : null}
      </View>
      <View style={styles.row}>
        {onSale && regularPrice > 0 ? (
          <ThemeText style={styles.regularPrice}>
            {isHome && !isGrid ? null : 'MRP'}
            <ThemeText style={[styles.regularPrice, styles.struck]}>
              {isHome ? priceOnHome(choice.variant?.node.compareAtPrice, earlierText) : earlierText}
            </ThemeText>
          </ThemeText>
        ) : (
          <ThemeText style={styles.regularPrice}>{`MRP ₹${mrp}`}</ThemeText>
        )}
        {per100g ? <ThemeText style={styles.gramPrice}>{`₹${per100g}/100g`}</ThemeText> : null}
      </View>
    </>
  );
}

/**
 * Three values stay in a plain row; a fourth makes the row scroll.
 */
const CHIPS_THAT_FIT = 3;

/** Many chips scroll: wrapped, those of one product would make every tile of its row tall. */
function ChipRow({option, scrolls, children}: {option: string; scrolls: boolean; children: ReactNode}) {
  const row = (
    <View accessibilityRole="radiogroup" accessibilityLabel={option} style={styles.chips}>
      {children}
    </View>
  );
  // The radio group is the same element in both cases, so scrolling changes nothing for screen
  // readers.
  if (!scrolls) return row;
  return (
    <ScrollView horizontal nestedScrollEnabled showsHorizontalScrollIndicator={false} style={styles.scrollingChips}>
      {row}
    </ScrollView>
  );
}

export function Chips({tile: {options, choice, isHome, isGrid}}: Part) {
  if (isHome && !isGrid) return null;
  // Each option has its own row, and a tap passes on only the option it belongs to.
  return options.map(({label: option, values}) => (
    <ChipRow key={option} option={option} scrolls={values.length > CHIPS_THAT_FIT}>
      {values.map(({id, label, isAvailable}) => {
        const isChosen = choice.selectedOptions[option] === id;
        // A value that is not available is only styled differently and can still be chosen; price
        // and button then show the sold-out variant.
        return (
          <Touchable
            key={id}
            accessibilityRole="radio"
            aria-checked={isChosen}
            hitSlop={{top: 6, bottom: 6}}
            onPress={() => choice.setOptions({[option]: id})}
            style={[
              styles.gramListCardContainer,
              isChosen && styles.chosenChip,
              !isAvailable && styles.gramListNotAvailableContainer,
            ]}
          >
            <ThemeText
              style={[
                styles.gramListCardLabel,
                isChosen && styles.chosenChipLabel,
                !isAvailable && styles.gramListCardNotAvailableLabel,
              ]}
            >
              {label}
            </ThemeText>
          </Touchable>
        );
      })}
    </ChipRow>
  ));
}

/** Without a saved pincode the widget asks nothing and draws nothing. */
export function DeliveryLine({tile: {choice, isHome, isGrid}}: Part) {
  // The home page needs no setting for this line, a grid needs showEDDonCollection, and a scroller
  // never has it.
  if (!isHome && !(isGrid && isLooselyTrue(getSettings().showEDDonCollection))) return null;
  return (
    <View style={styles.delivery}>
      <EddWidget skuData={choice.variant?.node.sku} isHome={isHome} trackStyle={styles.homeDelivery} isCollectionSearch />
    </View>
  );
}

export function SaleTag({tile: {choice, isHome, isGrid}}: Part) {
  // The counterpart of the label in Prices: it shows only where neither home nor grid applies. Its
  // text comes from the choice and not from discountLabel, so doNotShowAnyDiscount does not hide
  // it.
  if (isHome || isGrid || !choice.salePercentage) return null;
  // The tag lies over the tile, and without pointerEvents "none" it would take the touches meant
  // for what is beneath it.
  return (
    <View pointerEvents="none" style={styles.saleTagContainer}>
      <ThemeText style={styles.offerTxt}>{`${choice.salePercentage} OFF`}</ThemeText>
    </View>
  );
}
