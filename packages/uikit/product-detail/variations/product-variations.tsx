/*
 * Shows the values of one product option and reports the id that is chosen. The chooser picks a
 * form by type, a list for long texts and otherwise one or two rows of blocks that scroll
 * sideways, and holds no choice itself. The block around it ties the chooser to the page: it reads
 * the choice from the page's `filter`, writes a new one by dispatch and gets it back as
 * `selectedItem`.
 */
import {usePageValue} from '#/corvana-core/state/page-value';
import {asList} from '#/corvana-core/templates/values';
import type {CoreDispatch} from '#/corvana-core/types';
import {useDefaultValue} from '#/corvana-ui/fields/form-state';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {spacing} from '../../../corvana-ui/theme/tokens';
import {BlockCard} from '../../cards/block-card';
import {arrange} from '../../primitives/arrange';
import {ScrollBlocks, type VariationSlots} from './scroll-blocks';
import {type OptionValue, SelectBlock} from './select-block';

interface Attributes {
  variations?: OptionValue[];
  /** The option's name. */
  variationKey?: string;
  /** "largeText", "color" or "image"; chips otherwise. */
  variationType?: string;
  /** By option, the ids of the values that can be bought. */
  availableOptions?: Record<string, unknown>;
  __corvanaCustomStyles?: VariationSlots;
}

interface Props {
  attributes: Attributes;
  selectedItem?: string;
  /** Also hears of each `selectedItem` that the chooser is given. */
  onChange?(id: string): void;
  testId?: string;
}

/**
 * With 14 values there is one row; the 15th brings the second.
 */
const MOST_IN_ONE_ROW = 14;

/** The values of one option, such as the sizes. */
export function ProductVariations({attributes, selectedItem = '', onChange, testId}: Props) {
  const {variationKey = '', variationType, availableOptions, __corvanaCustomStyles} = attributes;
  // Must stay above the return for "largeText": hooks have to run in the same order on each
  // drawing, also when the type changes.
  useDefaultValue(selectedItem, (id) => onChange?.(id));
  const values = asList<OptionValue>(attributes.variations);
  if (variationType === 'largeText') return <SelectBlock attributes={{selectedItem, variation: values}} onChange={onChange} />;

  // Without `availableOptions` nothing is crossed out. With `{Size: ['s', 'm']}` and the option
  // Size, l is, since its id is not in the list.
  const available = availableOptions ? asList(availableOptions[variationKey]) : undefined;
  // The value's id travels as the attribute `key`, while React's own key is the place, so repeated
  // ids do not clash there.
  const views = values.map(({id: key, variationName: variation}, place) => (
    <ScrollBlocks
      key={place}
      attributes={{
        key,
        variation,
        variationType,
        selectedItem,
        disabled: available && !available.includes(key),
        __corvanaCustomStyles,
      }}
      clientId={`variation-select-item-${variationKey}`}
      testId={testId && `${testId}-value-${place}`}
      onChange={() => onChange?.(key)}
    />
  ));
  // Rounded up, so the first row is never the shorter one: 15 values give 8 and 7.
  const columns = Math.ceil(views.length / 2);
  const rows = views.length > MOST_IN_ONE_ROW ? [views.slice(0, columns), views.slice(columns)] : [views];
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false}>
      <View accessibilityRole="radiogroup" style={styles.rows}>
        {rows.map((row, place) => (
          <View key={place} style={arrange.row}>
            {row}
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

interface BlockProps {
  attributes: Attributes & {blockTitle?: string; accessButton?: string; defaultOptionValue?: string};
  clientId?: string;
  /**
   * The page's narrowed lists of values, by option name.
   */
  pageState?: {state?: {filteredVariations?: Record<string, OptionValue[]>}};
  pageDispatch?: CoreDispatch;
}

/** The chooser in a card. Its choice is the option's entry in the page's `filter`. */
export function ProductVariationBlock({attributes, clientId, pageState, pageDispatch}: BlockProps) {
  const {blockTitle: title, accessButton, variationKey = ''} = attributes;
  // Undefined until the page has a filter with an entry for this option, in which case no value is
  // marked.
  const chosen = usePageValue((state) => (state.filter as Record<string, string> | undefined)?.[variationKey]);
  const choose = (variationValue: string) => pageDispatch?.({type: 'set_filter', variationKey, variationValue});
  // The default applies only while the page has no choice for this option, so a choice already
  // made there is not overwritten.
  useDefaultValue(attributes.defaultOptionValue, (id) => {
    if (id && !chosen) choose(id);
  });
  // The page's narrowed list goes before the block's own. Because of `??`, an empty narrowed list
  // counts too and shows no values.
  const variations = pageState?.state?.filteredVariations?.[variationKey] ?? attributes.variations;
  return (
    <BlockCard attributes={{title, accessButton: accessButton || ''}}>
      <ProductVariations attributes={{...attributes, variations}} selectedItem={chosen} onChange={choose} testId={clientId} />
    </BlockCard>
  );
}

const styles = StyleSheet.create({rows: {gap: spacing.small, paddingHorizontal: spacing.base, paddingBottom: spacing.base}});
