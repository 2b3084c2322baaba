/*
 * Draws a search field that tells its text in three ways: at once on every change, later when
 * typing rests, and on the keyboard's search key. useSearchText holds the text and the timer, so
 * the caller can set only the first text and not replace it afterwards. SearchBar passes its
 * remaining props on to that hook and draws the field, with a spinner instead of the magnifier
 * while a search runs.
 */
import {useEffect, useState} from 'react';
import {fontFamily} from '#/corvana-screens/styles/tokens';
import {useTexts} from '#/corvana-screens/texts/translations';
import {isRtl} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {TextInput} from '#/platform/input';
import {debounce} from '#/platform/time';
import {Spinner, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {useSurface} from '../atoms/surface';

interface SearchTextOptions {
  /** This, `debounceOnChange` and `debounceInterval` are read once. */
  defaultText?: string;
  onChange?(text: string): void;
  /** Told the text once it has rested. */
  debounceOnChange?(text: string): void;
  /**
   * In milliseconds. With 500, changes at 0 and 300 are told once, at 800, with the later text.
   */
  debounceInterval?: number;
  /** Tells what is still waiting also when the field has gone. */
  outlastsField?: boolean;
}

/** The text of a search field. What is still waiting to be told when the field goes is dropped, unless told. */
function useSearchText({
  defaultText,
  onChange,
  debounceOnChange,
  debounceInterval = 500,
  outlastsField,
}: SearchTextOptions): [text: string, change: (text: string) => void] {
  const [text, setText] = useState(defaultText ?? '');
  // Made once through the state's initialiser, because a new debounce at each render would leave
  // the earlier timers running and tell every keystroke. It therefore keeps the callback of the
  // first render: a caller whose callback changes must reach its newest values in another way.
  const [tellLater] = useState(() => debounce((rested: string) => debounceOnChange?.(rested), debounceInterval));
  // The cleanup runs when the field goes and cancels the waiting call. With outlastsField there is
  // no cleanup, so the timer runs out and still tells the text.
  useEffect(() => (outlastsField ? undefined : () => tellLater.cancel()), [outlastsField, tellLater]);
  // Typing and the cross that clears both come through here, so an emptied field is told to both
  // callbacks as ''. The search key does not: it hands the current text straight to onPress.
  const change = (next: string) => {
    setText(next);
    onChange?.(next);
    tellLater(next);
  };
  return [text, change];
}

export interface SearchBarProps extends SearchTextOptions {
  label?: string;
  setFocus?: boolean;
  searchLoading?: boolean;
  /** The keyboard's search key. */
  onPress(text: string): void;
  wholeContainerStyle?: StyleProp<ViewStyle>;
  /** The kit's colours for a light screen, and its sizes. */
  look?: {fill: string; color: string; iconSize: number; text: TextStyle};
}

export function SearchBar({
  label,
  setFocus = true,
  searchLoading,
  onPress,
  wholeContainerStyle,
  look,
  ...options
}: SearchBarProps) {
  const {t} = useTexts();
  const {ground, ink, shade} = useSurface();
  const [text, change] = useSearchText(options);
  // For the icons and the spinner, which need a grey where the look has none. The typed text asks
  // ink for its own default instead.
  const color = ink(look?.color ?? '#4F4F4F');
  const size = look?.iconSize ?? 18;
  return (
    <View style={[styles.band, {backgroundColor: ground}, wholeContainerStyle]}>
      <View style={[styles.field, {backgroundColor: shade(look?.fill ?? '#F3F4F6')}]}>
        {searchLoading ? <Spinner size={size} color={color} /> : <Icon name="search" size={size} color={color} />}
        <TextInput
          accessibilityLabel={t(label || 'Search')}
          placeholder={label && t(label)}
          placeholderTextColor="#868E96"
          autoFocus={setFocus}
          autoCorrect={false}
          returnKeyType="search"
          value={text}
          onChangeText={change}
          onSubmitEditing={() => onPress(text)}
          style={[
            styles.text,
            {color: ink(look?.color), fontFamily: fontFamily.medium, textAlign: isRtl() ? 'right' : 'left'},
            look?.text,
          ]}
        />
        {text ? (
          <AppTouchable accessibilityLabel={t('Clear')} hitSlop={10} onPress={() => change('')}>
            <Icon name="x" size={size} color={color} />
          </AppTouchable>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: {paddingHorizontal: 12, paddingVertical: 8},
  field: {flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, borderRadius: 8},
  text: {flex: 1, minWidth: 0, height: 42, padding: 0, fontSize: 15},
});
