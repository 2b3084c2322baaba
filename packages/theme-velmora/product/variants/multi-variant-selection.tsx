/*
 * Draws a heading and a sideways scrolling row of chips, one for each sibling product. The type
 * decides once for the row whether chips show text or a picture. Selection is held by the caller:
 * a tap hands the option's id and product id to onSelect, and the chip is marked when
 * selectedOption comes back equal to its value.
 */
import {Image} from '#/platform/images';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {useTarget} from '../../design/campaign-target';
import {getOptimizedImageUrl} from '../../design/optimized-image';
import {color, font} from '../../design/tokens';
import {styles as shared} from './styles';
import type {MultiVariantOption} from './use-family';

interface Props {
  multiVariantType?: string;
  /**
   * Compared with each option's value, not its id, so two options with the same value would both
   * look selected.
   */
  selectedOption: string;
  multiVariantOptions: MultiVariantOption[];
  onSelect(id: number, productId: string): void;
}

interface ChipProps extends Pick<Props, 'onSelect'> {
  option: MultiVariantOption;
  isFood: boolean;
  isSelected: boolean;
}

/**
 * An option whose product has not been read yet has an empty productId. Its chip keeps its place
 * in the row but is disabled, so onSelect is not called without a product.
 */
function Chip({option: {id, productId, value, imageUrl}, isFood, isSelected, onSelect}: ChipProps) {
  // The target's props are spread first, so the ones written below win where both set the same
  // name.
  return (
    <Touchable
      {...useTarget('pdp', `multivariant-selection-${id}`)}
      accessibilityRole="radio"
      accessibilityLabel={value}
      aria-checked={isSelected}
      activeOpacity={0.7}
      disabled={!productId}
      onPress={() => onSelect(id, productId)}
      style={[isFood ? styles.flavour : styles.colour, isSelected && styles.selected]}
    >
      {isFood ? (
        <Text testID={`multivariant-selection-text-${id}`} numberOfLines={1} style={[styles.name, isSelected && shared.chosen]}>
          {value}
        </Text>
      ) : (
        <View style={styles.frame}>
          {imageUrl ? <Image source={getOptimizedImageUrl(imageUrl, 'pdp')} style={StyleSheet.absoluteFill} /> : null}
        </View>
      )}
    </Touchable>
  );
}

/** The flavours of a food by name, the colours of anything else by picture. */
export function MultiVariantSelection({multiVariantType, selectedOption, multiVariantOptions, onSelect}: Props) {
  // The match is exact: "food" in small letters, or no type at all, gives the colour layout.
  const isFood = multiVariantType === 'Food';
  return (
    <View {...useTarget('pdp', 'multivariant-selection')} style={shared.section}>
      <Text style={shared.heading}>
        {isFood ? 'Flavour: ' : 'Colour: '}
        <Text style={shared.chosen}>{selectedOption}</Text>
      </Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={shared.row} contentContainerStyle={shared.rowContent}>
        {multiVariantOptions.map((option) => (
          <Chip
            key={option.id}
            option={option}
            isFood={isFood}
            isSelected={option.value === selectedOption}
            onSelect={onSelect}
          />
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * The picture's frame is 70 wide with radius 35, a full circle. The 2 wide border around it makes
 * 74, hence the radius of 37 on colour.
 */
const styles = StyleSheet.create({
  flavour: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 60,
    minHeight: 38,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: '#E5E5E5',
    backgroundColor: color.white,
  },
  colour: {borderWidth: 2, borderRadius: 37, borderColor: '#E5E5E5'},
  selected: {borderColor: color.darkOrange, backgroundColor: '#FFF5EB'},
  name: {fontFamily: font.family.lato_medium, fontSize: font.size.base, color: color.textInputColor},
  frame: {width: 70, height: 70, borderRadius: 35, overflow: 'hidden', backgroundColor: color.light_grey},
});
