/*
 * Draws one product of a bundle as a row in which the shopper picks options, a quantity and
 * whether to take it. The choice lives in the row: useItemChoice joins the chosen values, the tick
 * and the name of the option whose sheet is open, so that one sheet at most is open in a row.
 * After the first drawing and after each change an effect hands the whole choice up through
 * setValue. Price, picture and link fall back to the cheapest size while no variant is chosen, but
 * the reported choice does not.
 */
import {memo, useEffect, useState} from 'react';
import {useMoneyFormat} from '#/commerce/money/price';
import {useShopifyProductVariants} from '#/commerce/product/options/use-product-variants';
import {useShopifyProductV2} from '#/commerce/product/prices/card-prices';
import {cheapestSize} from '#/commerce/product/purchase/cheapest-size';
import type {ProductNode} from '#/commerce/types';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {ControlledCheckBox} from '#/corvana-ui/controls/check-box';
import {StepperButton} from '#/corvana-ui/controls/stepper-button';
import {Image} from '#/platform/images';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {face, INK, PercentageOff, RegularPrice, SalePrice} from '../look';
import {Select} from './select';
import type {BundleItemSelection} from './selection';

/** Leads the shopper from one open option to the next, and ticks the product after the last. */
function useItemChoice(product: ProductNode) {
  const {selectedOptions, setOption, selectedVariant, getUnselectedOptions} = useShopifyProductVariants({product});
  const [selected, setSelected] = useState(false);
  // The name of the option whose sheet is open, or undefined when all are closed.
  const [askedOption, ask] = useState<string>();
  return {
    selected,
    selectedOptions,
    selectedVariant,
    askedOption,
    ask,
    // With Size and Colour both open, a choice of Size opens the sheet of Colour. The choice of
    // Colour then finds nothing left, so ask(undefined) closes the sheet and the product is
    // ticked.
    choose(name: string, value: string) {
      setOption(name, value);
      // The option just set is skipped by name, so it is not asked again even if it still counts
      // as unselected in this render.
      const next = getUnselectedOptions().find((option) => option.name !== name);
      ask(next?.name);
      if (!next) setSelected(true);
    },
    // While an option is open, a tap on the box opens its sheet and leaves the tick as it was; the
    // last choice then sets it.
    tick(isTicked: boolean) {
      const [open] = getUnselectedOptions();
      if (open) ask(open.name);
      else setSelected(isTicked);
    },
  };
}

/**
 * Stops at 0: from 1 a decrease gives 0, and from 0 it gives 0 again. A ticked row at 0 stays
 * ticked, but linesOf leaves it out of the cart.
 */
function Counter({quantity, onChange}: {quantity: number; onChange(quantity: number): void}) {
  return (
    <StepperButton
      quantity={quantity}
      increaseQuantity={() => onChange(quantity + 1)}
      decreaseQuantity={() => onChange(Math.max(0, quantity - 1))}
      containerStyle={styles.counter}
    />
  );
}

interface ItemProps {
  product: ProductNode;
  setValue(productId: string, selection: BundleItemSelection): void;
}

/**
 * Each report renders the whole form again; memo spares the rows whose product and setValue are
 * unchanged.
 */
export const ProductBundleDetailItem = memo(function ProductBundleDetailItem({product, setValue}: ItemProps) {
  const shown = useShopifyProductV2({product});
  const {selected, selectedOptions, selectedVariant, askedOption, ask, choose, tick} = useItemChoice(product);
  // For display only. The effect below reports selectedVariant itself, so an unfinished choice
  // cannot put the cheapest size in the cart unasked.
  const size = (selectedVariant ?? cheapestSize(product))?.node;
  const pictureUrl = size?.image?.url ?? shown.featureImageUrl;
  const [quantity, setQuantity] = useState(1);
  useMoneyFormat();
  // Until this has run, the form has no entry for the product and counts it as not ticked.
  useEffect(() => {
    setValue(product.id, {product, selected, selectedVariant, quantity});
  }, [setValue, product, selected, selectedVariant, quantity]);

  const options = product.options ?? [];
  // "Default Title" is the store's word for a product without options.
  const fixed = options.flatMap(({values}) => (values.length === 1 && values[0] !== 'Default Title' ? values : []));
  // Options with one value need no choice and are only named in the row; those with two or more
  // get a Select.
  const choosable = options.filter(({values}) => values.length > 1);
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole="button"
        accessibilityLabel={shown.title}
        onPress={() => void shown.openProduct({variantId: size?.id})}
        style={styles.picture}
      >
        {pictureUrl ? <Image source={pictureUrl} fit="cover" style={StyleSheet.absoluteFill} /> : null}
      </Touchable>
      <View style={styles.details}>
        <ThemeText style={face.regular}>{shown.title}</ThemeText>
        {fixed.length > 0 ? (
          <ThemeText size="sm" style={face.bold}>
            {fixed.join(' | ')}
          </ThemeText>
        ) : null}
        {choosable.map(({name, values}) => (
          <Select
            key={name}
            name={name}
            options={values}
            value={selectedOptions[name]}
            isOpen={askedOption === name}
            setOpen={(isOpen) => ask(isOpen ? name : undefined)}
            setOption={choose}
          />
        ))}
        {selectedVariant ? <Counter quantity={quantity} onChange={setQuantity} /> : null}
      </View>
      <View style={styles.end}>
        <ControlledCheckBox
          accessibilityLabel={shown.title}
          value={selected}
          onValueChange={tick}
          activeColor={INK}
          containerStyle={styles.tick}
          boxStyle={styles.box}
        />
        <View style={styles.prices}>
          <SalePrice of={size} />
          <RegularPrice of={size} style={styles.small} />
          <PercentageOff of={size} style={styles.small} />
        </View>
      </View>
    </View>
  );
});

/**
 * In tick, the margin of -12 takes back the padding of 12 on three sides, so the box keeps its
 * place; the bottom margin of 0 keeps the tap area off the prices.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: 12, padding: 12, borderBottomWidth: 1, borderColor: '#E4E4E7', backgroundColor: '#FFFFFF'},
  picture: {width: 96, height: 108, borderRadius: 8, overflow: 'hidden', backgroundColor: '#F4F4F6'},
  details: {flex: 1, gap: 8},
  counter: {alignSelf: 'flex-start'},
  end: {alignItems: 'flex-end', justifyContent: 'space-between'},
  // The padding widens what can be tapped.
  tick: {margin: -12, marginBottom: 0, padding: 12},
  box: {marginEnd: 0, borderColor: INK},
  prices: {alignItems: 'flex-end'},
  small: {fontSize: 12},
});
