/*
 * Builds two labelled dropdowns on one searchable list. `SearchableList` wraps the platform's
 * dropdown and restyles it while it has focus. `DropSelect` sets it in a frame, takes its options
 * from `attributes`, can choose a lone option by itself and reports whole options; `Select` adds
 * help and error notes and reports bare values. The caller holds the choice in both, though
 * `DropSelect` keeps a value of its own to show when the caller passes none.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {asList} from '#/corvana-core/templates/values';
import {fontFamily} from '#/corvana-screens/styles/tokens';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {Select as Dropdown, type SelectProps as DropdownProps, type SelectItem} from '#/platform/input';
import {type StyleProp, StyleSheet, View, type ViewStyle} from '#/platform/views';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';

type SelectOption<Value = string> = SelectItem<Value>;

interface SearchableListProps<Value> extends DropdownProps<Value> {
  /** What is to be chosen: the placeholder reads "Select " and this. */
  subject?: string;
  iconName?: string;
  restingIconColor: string;
  focusedIconColor?: string;
  focusedStyle?: ViewStyle;
}

/** A searchable dropdown that looks different while its list is open. */
export function SearchableList<Value>({
  subject = '',
  iconName,
  restingIconColor,
  focusedIconColor = '#212121',
  focusedStyle,
  style,
  ...props
}: SearchableListProps<Value>) {
  const {t} = useTexts();
  const {ink} = useSurface();
  // Drives the placeholder, the icon's colour and `focusedStyle` together: with the subject
  // "Country" the field reads "Select Country" at rest and "..." in focus, before translation.
  const [isFocused, setFocused] = useState(false);
  // The remaining props are spread last, so a caller can replace defaults such as `maxHeight`.
  // `style` is taken out of them beforehand, or it would overwrite the merge with `focusedStyle`.
  return (
    <Dropdown
      searchable
      maxHeight={300}
      accessibilityLabel={t(subject)}
      placeholder={isFocused ? '...' : `${t('Select')} ${t(subject)}`}
      placeholderColor="#868E96"
      leftIcon={
        iconName ? <Icon name={iconName} size={20} color={isFocused ? ink(focusedIconColor) : restingIconColor} /> : undefined
      }
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      textStyle={{fontSize: 14, fontFamily: fontFamily.regular, color: ink('#1B1B1B')}}
      style={[style, isFocused && focusedStyle]}
      {...props}
    />
  );
}

export interface DropSelectAttributes<Value = string> {
  label?: string;
  leftIconName?: string;
  selectListFn?(): SelectOption<Value>[] | undefined;
  selectList?: SelectOption<Value>[] | Record<string, SelectOption<Value>>;
  /** A lone option is chosen without a tap. */
  setValueIfOnlyOne?: boolean;
  value?: Value;
  onChange?(option: SelectOption<Value>): void;
  testID?: string;
}

/** A dropdown with its label inside the frame, to stand among `Input`s. The caller holds the choice. */
export function DropSelect<Value = string>({attributes}: {attributes: DropSelectAttributes<Value>}) {
  const {label, selectListFn, selectList, value, onChange} = attributes;
  const {ground, line} = useSurface();
  // When both sources are given the function wins, even if it returns undefined. It is called at
  // each drawing, so it should be cheap and free of side effects.
  const options = asList<SelectOption<Value>>(selectListFn ? selectListFn() : selectList);
  // Starts as the caller's first `value` and later changes only through the lone choice. A tap
  // does not touch it; that goes to `onChange` alone.
  const [ownValue, setOwnValue] = useState(value);
  // Takes exactly one option: an empty list or two options give undefined, and the effect below
  // then does nothing.
  const lone = attributes.setValueIfOnlyOne && options.length === 1 ? options[0] : undefined;
  // As an effect event it reads the latest `lone` and `onChange` without being a dependency, so a
  // new callback at each drawing does not run the effect again.
  const chooseLone = useEffectEvent(() => {
    if (!lone) return;
    setOwnValue(lone.value);
    onChange?.(lone);
  });
  // Tells the effect when the caller takes or drops the lone value. With the lone option "IN", a
  // `value` that goes from "IN" back to undefined turns this false, and the option is chosen and
  // told again.
  const isLoneHeld = lone?.value === value;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list is new at each drawing; told again when the caller drops the value
  useEffect(() => chooseLone(), [lone?.value, isLoneHeld]);

  // The dropdown reports a value and a position; the position finds the whole option, label
  // included, for `onChange`. An empty `value` lets `ownValue` show instead.
  return (
    <View style={[styles.frame, {backgroundColor: ground, borderColor: line('#E8ECF4')}]}>
      {label ? (
        <ThemeText size="sm" color="#868E96" style={styles.label}>
          {label}
        </ThemeText>
      ) : null}
      <SearchableList
        items={options}
        value={value || ownValue}
        onChange={(_, position) => onChange?.(options[position]!)}
        subject={label}
        iconName={attributes.leftIconName}
        restingIconColor="#ccc"
        testID={attributes.testID}
        style={styles.inner}
      />
    </View>
  );
}

/**
 * Replaces the dropdown's `items` with `options`, which may be absent, and narrows `onChange` to
 * the value alone.
 */
interface SelectProps<Value> extends Omit<DropdownProps<Value>, 'items' | 'onChange'> {
  label?: string;
  leftIconName?: string;
  options?: SelectOption<Value>[];
  onChange?(value: Value): void;
  helperText?: string;
  error?: string;
  selectBoxStyle?: StyleProp<ViewStyle>;
}

/** A dropdown under its label. */
export function Select<Value = string>({
  label,
  leftIconName,
  placeholder,
  options = [],
  onChange,
  helperText,
  error,
  style,
  selectBoxStyle,
  ...props
}: SelectProps<Value>) {
  const {ink, line} = useSurface();
  // `placeholder` is passed as the subject, so "city" is shown as "Select city", not as it stands.
  // `value` travels among the remaining props; no copy of it is kept here, unlike in `DropSelect`.
  return (
    <View style={[styles.select, style]}>
      {label ? (
        <ThemeText size="sm" color={ink()} style={styles.label}>
          {label}
        </ThemeText>
      ) : null}
      <SearchableList
        items={options}
        onChange={(value) => onChange?.(value)}
        subject={placeholder}
        iconName={leftIconName}
        restingIconColor="#9E9E9E"
        style={[styles.box, {borderColor: line('#E8ECF4')}, selectBoxStyle]}
        focusedStyle={{borderBottomColor: ink('#212121')}}
        {...props}
      />
      {helperText ? (
        <ThemeText size="sm" color="#868E96">
          {helperText}
        </ThemeText>
      ) : null}
      {error ? (
        <ThemeText accessibilityRole="alert" size="sm" color="#E03131">
          {error}
        </ThemeText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {marginTop: 4, marginBottom: 12, paddingHorizontal: 10, borderWidth: 1, borderRadius: 6},
  label: {marginTop: 6, alignSelf: 'flex-start'},
  inner: {height: 34},
  select: {gap: 4, marginBottom: 12},
  box: {height: 40, paddingHorizontal: 10, borderWidth: 1, borderRadius: 6},
});
