/*
 * Wraps the platform's select so that entries are known by their place in the list and not by
 * their text. The choice is kept here and reported through `onSelect`; the caller cannot set it
 * from outside.
 */
import {useState} from 'react';
import {asList} from '#/corvana-core/templates/values';
import {Select} from '#/platform/input';
import {type StyleProp, View, type ViewStyle} from '#/platform/views';
import {useCvThemeState} from '../theme/theme-provider';

interface DropDownProps {
  attributes?: {data?: {option: string}[]};
  /** Gets the place of the chosen entry, counted from 0. */
  onSelect?(position: number): void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A picker. Until a choice it shows its first entry, as the phones' own do. */
export function DropDown({attributes, onSelect, containerStyle}: DropDownProps) {
  const {color, fonts, spacing} = useCvThemeState();
  const [chosen, setChosen] = useState<number>();
  // An entry without an option keeps its place with an empty label, so A, nothing, C still gives C
  // the place 2.
  const items = asList<{option?: string}>(attributes?.data).map((entry, value) => ({label: entry?.option ?? '', value}));
  const choose = (position: number) => {
    // Picking the same entry again is silent. Before the first choice `chosen` is undefined, not
    // 0, so a pick of the first entry is still reported as 0.
    if (position === chosen) return;
    setChosen(position);
    onSelect?.(position);
  };
  return (
    <View style={[{flex: 1, backgroundColor: color.light, borderRadius: spacing.nano}, containerStyle]}>
      <Select
        items={items}
        value={chosen ?? 0}
        onChange={choose}
        style={{flexGrow: 1, minHeight: 44, paddingHorizontal: spacing.base}}
        textStyle={{...fonts.bodyParagraph, color: color.dark}}
      />
    </View>
  );
}
