/** The green chips of the size sheet and of the older pickers. */
import type {ReactNode} from 'react';
import type {VariantNode} from '#/commerce/types';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {color, font, spacing} from '../../design/tokens';
import {styles as card} from '../../recommendations/variant-card-styles';
import {nodesOf, type Variants} from './rules';

/**
 * A chip keeps no state: a tap goes out through updateOption, and the chip looks chosen once the
 * parent draws it again with a new isSelected.
 */
interface ChipProps {
  title?: string;
  isSelected: boolean;
  isBestOffer?: boolean;
  /** The chosen one stands out by its face too. */
  isEmphatic?: boolean;
  updateOption(): void;
}

/**
 * The emphatic face needs both flags, so a chip with isEmphatic that is not selected keeps the
 * medium face.
 */
export function OldVariantTile({title, isSelected, isBestOffer, isEmphatic, updateOption}: ChipProps) {
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isSelected}
      activeOpacity={0.7}
      onPress={updateOption}
      style={[styles.chip, isSelected && styles.selected]}
    >
      <Text style={[styles.title, isEmphatic && isSelected && styles.emphatic]}>{title}</Text>
      {isBestOffer ? (
        <View style={styles.badge}>
          <Text numberOfLines={1} style={card.bestOfferText}>
            Best offer
          </Text>
        </View>
      ) : null}
    </Touchable>
  );
}

export interface ProductOptionsProps {
  variants: Variants;
  choose(variant: VariantNode): void;
  /** The page's variant. */
  chosen?: VariantNode;
  sizechart_callout?: string | false;
}

interface OptionChipsProps extends ProductOptionsProps {
  /**
   * Gets the variant beside the ready chip props, so that a caller can wrap the chip in more than
   * the props carry, as the food picker does with the units left.
   */
  draw(variant: VariantNode, chip: ChipProps): ReactNode;
}

/** One chip for each variant that can be bought. */
export function OptionChips({variants, choose, chosen, sizechart_callout, draw}: OptionChipsProps) {
  // Sold-out variants get no chip. If the chosen one is among them, or chosen is undefined, no id
  // matches and no chip is checked. If all are sold out the radio group is empty, but the callout
  // can still show.
  const offered = nodesOf(variants).filter(({availableForSale}) => availableForSale);
  return (
    <View style={styles.option}>
      <View accessibilityRole="radiogroup" style={styles.chips}>
        {offered.map((variant) => (
          <View key={variant.id}>
            {draw(variant, {
              title: variant.title,
              isSelected: variant.id === chosen?.id,
              updateOption: () => choose(variant),
            })}
          </View>
        ))}
      </View>
      {sizechart_callout ? (
        <View style={styles.callout}>
          <Icon name="info" size={14} color={CALLOUT} />
          <Text style={styles.calloutText}>{sizechart_callout}</Text>
        </View>
      ) : null}
    </View>
  );
}

/**
 * isSizeChartModal is taken out before the rest is spread, and reaches the chip through draw as
 * isEmphatic.
 */
export function ProductOptions({isSizeChartModal, ...props}: ProductOptionsProps & {isSizeChartModal?: boolean}) {
  return <OptionChips {...props} draw={(_variant, chip) => <OldVariantTile {...chip} isEmphatic={isSizeChartModal} />} />;
}

/**
 * Must stand above styles, which reads it while the module loads. OptionChips may stand higher up
 * because it reads it at render.
 */
const CALLOUT = '#878484';

/**
 * Chosen or not, a chip has the same border width and changes its colours, so the border moves
 * nothing. The badge is absolute: it hangs over the chip's lower edge without adding to its
 * height.
 */
const styles = StyleSheet.create({
  option: {gap: spacing.base},
  chips: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: spacing.small, rowGap: spacing.base},
  chip: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 68,
    minHeight: 42,
    paddingHorizontal: 14,
    borderWidth: 2,
    borderRadius: 10,
    borderColor: color.grey_border,
    backgroundColor: color.white,
  },
  selected: {borderColor: color.variant_green, backgroundColor: color.variant_light_green},
  title: {fontFamily: font.family.lato_medium, fontSize: font.size.base, color: color.textInputColor},
  emphatic: {fontFamily: font.family.lato_extra_bold},
  badge: {
    position: 'absolute',
    bottom: -10,
    alignItems: 'center',
    minWidth: 60,
    borderRadius: 7,
    backgroundColor: color.variant_green,
  },
  callout: {flexDirection: 'row', alignItems: 'center', gap: spacing.mini},
  calloutText: {flexShrink: 1, fontFamily: font.family.lato_regular, fontSize: 13, color: CALLOUT},
});
