/*
 * Shows the label of the entry whose value is given, and lets a list put over it pick another. The
 * value stays with the caller: a choice is only reported through `onChange`, and the field changes
 * when new props come back. The one state held here is whether the list is open. It guards
 * `choose`, and both a choice and a dismissal go through `close`.
 */
import {type ReactNode, useState} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native';
import {Icon} from '../icons';
import {Text, Touchable} from '../views';
import {ChoiceList} from './choice-list';

export interface SelectItem<Value> {
  label: string;
  value: Value;
}

export interface SelectProps<Value> {
  items: SelectItem<Value>[];
  value?: Value;
  /**
   * `position` is the index in `items`, so entries with equal values can still be told apart.
   */
  onChange(value: Value, position: number): void;
  /** Shown while no entry has the value. */
  placeholder?: string;
  searchable?: boolean;
  /** Of the open list, 300 unless told. */
  maxHeight?: number;
  leftIcon?: ReactNode;
  /** The list has opened, or closed. */
  onFocus?(): void;
  onBlur?(): void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  placeholderColor?: string;
  accessibilityLabel?: string;
  testID?: string;
}

/** A field that shows one entry of a list and opens the list for another choice. */
export function Select<Value>(props: SelectProps<Value>): ReactNode {
  const {items, value, onChange, placeholder, leftIcon, onFocus, onBlur, disabled, style, textStyle, testID} = props;
  const [isOpen, setOpen] = useState(false);
  // Values are compared with `===`, so objects must be the very same ones, and of equal values the
  // first wins. -1 stands for no match: `items[-1]` is undefined, which brings the placeholder and
  // its colour.
  const chosen = value === undefined ? -1 : items.findIndex((item) => item.value === value);
  // The chevron and the list cannot take a text style, so colour and font are picked out of it.
  const {color = '#1B1B1B', fontFamily} = StyleSheet.flatten(textStyle) ?? {};
  const open = () => {
    setOpen(true);
    onFocus?.();
  };
  const close = () => {
    setOpen(false);
    onBlur?.();
  };
  const choose = (position: number) => {
    // The list can still be tapped on its way out.
    if (!isOpen) return;
    // Closing first means that `onBlur` is called before `onChange`.
    close();
    onChange(items[position]!.value, position);
  };
  return (
    <>
      <Touchable
        role="combobox"
        aria-expanded={isOpen}
        aria-label={props.accessibilityLabel}
        accessibilityValue={{text: items[chosen]?.label}}
        disabled={disabled}
        activeOpacity={0.7}
        onPress={open}
        testID={testID}
        style={[styles.field, style]}
      >
        {leftIcon}
        <View style={styles.value}>
          <Text
            numberOfLines={1}
            style={[styles.text, {color}, textStyle, chosen < 0 && {color: props.placeholderColor ?? '#6B7280'}]}
          >
            {items[chosen]?.label ?? placeholder}
          </Text>
        </View>
        <Icon name="chevron-down" size={18} color={String(color)} />
      </Touchable>
      <ChoiceList
        visible={isOpen}
        labels={items.map(({label}) => String(label))}
        chosen={chosen}
        onChoose={choose}
        onClose={close}
        searchable={props.searchable}
        maxHeight={props.maxHeight}
        fontFamily={fontFamily}
      />
    </>
  );
}

const styles = StyleSheet.create({
  field: {flexDirection: 'row', alignItems: 'center', gap: 8},
  value: {flex: 1, flexDirection: 'row'},
  text: {flexShrink: 1, fontSize: 14},
});
