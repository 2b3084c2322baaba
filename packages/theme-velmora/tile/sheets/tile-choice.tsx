/** What the two sheets of a tile share: the chips, the variant that their blocks show, and the add. */
import {type ReactNode, useLayoutEffect, useState} from 'react';
import type {VariantEdge} from '#/commerce/product/product';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import {Text, Touchable, View} from '#/platform/views';
import type {TileButtonProps, TileCartAttributes} from '../adding/attributes';
import type {SheetButtonProps} from './sheet-button';
import {styles} from './sheet-styles';

export interface TileSheetProps extends TileButtonProps {
  openSizeChartModal: boolean;
  setOpenSizeChartModal(isOpen: boolean): void;
}

export function OptionChips({options = [], selectedOptions, setOptions}: TileCartAttributes) {
  if (options.length === 0) return null;
  return (
    <View style={styles.options}>
      {options.map(({label: option, values}) => (
        <View key={option} accessibilityRole="radiogroup" accessibilityLabel={option} style={styles.optionRow}>
          {values.map(({id, label, isAvailable}) => {
            const isChosen = selectedOptions?.[option] === id;
            return isAvailable ? (
              <Touchable
                key={id}
                accessibilityRole="radio"
                aria-checked={isChosen}
                onPress={() => setOptions?.({[option]: id})}
                style={[styles.chip, isChosen && styles.chosenChip]}
              >
                <Text style={[styles.chipLabel, isChosen && styles.chosenChipLabel]}>{label}</Text>
              </Touchable>
            ) : null;
          })}
        </View>
      ))}
    </View>
  );
}

/**
 * The price block and the pincode chooser read their variant from the page state. The sheet gives them a state of its own:
 * under a tile on a product's page, the page's variant is what its bar would add.
 */
export function WithVariant({variant, children}: {variant: VariantEdge | undefined; children: ReactNode}) {
  const [state] = useState(() => createPageStateStore({})());
  useLayoutEffect(() => {
    if (variant) state.setState({variant});
  }, [state, variant]);
  return <PageStateProvider createStore={() => state}>{children}</PageStateProvider>;
}

/** The sheet closes however the add went: the tile tells the outcome. */
export function addingButton({attributes, setOpenSizeChartModal}: TileSheetProps): SheetButtonProps {
  const {hasTag, buyNow, onQuantityChange, selectedVariant, isVariantAvailable, isAddToCartLoading} = attributes;
  return {
    isAvailable: isVariantAvailable,
    isDisabled: !isVariantAvailable,
    isBusy: isAddToCartLoading,
    async onPress() {
      if (hasTag?.('Services')) buyNow?.();
      else await onQuantityChange?.(1, selectedVariant);
      setOpenSizeChartModal(false);
    },
  };
}
