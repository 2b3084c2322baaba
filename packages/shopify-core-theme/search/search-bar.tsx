/*
 * Draws the search page's field and leads from the typed text to suggestions or to the results.
 * SearchBlock keeps no text of its own: it reads and writes the query that the suggestion blocks
 * share, and passes the same text to usePredictiveSearch. SearchBar is controlled, so a keystroke
 * goes out through setValue and comes back as value. Submitting calls openResults, or shows a
 * message through onAction.
 */
import {type ComponentRef, useEffect, useRef} from 'react';
import {usePredictiveSearch, useSearchQuery} from '#/commerce/search/suggestions';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Arrow} from '#/corvana-ui/atoms/chevron';
import {isRtl} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {TextInput} from '#/platform/input';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {useTimer} from '#/platform/time';
import {Spinner, View} from '#/platform/views';
import {openResults} from './open-results';

/** The field of the search page. It asks for suggestions, which other blocks show. */
export function SearchBlock({onAction}: BlockViewProps) {
  const {searchQuery, setSearchQuery} = useSearchQuery();
  // This gets the text of each render. The wait that turns "d", "do", "dog" into one request for
  // "dog" is not made here but behind the hook.
  const {isLoading} = usePredictiveSearch(searchQuery);
  return <SearchBar value={searchQuery} setValue={setSearchQuery} isLoading={isLoading} onAction={onAction} />;
}

/**
 * While isLoading is set a spinner is added, but the field can still be typed in and submitted.
 */
interface SearchBarProps {
  value: string;
  setValue(text: string): void;
  isLoading?: boolean;
  onAction: OnAction;
}

/** A field that takes the focus while its screen is still coming in loses it again. */
const FOCUS_AFTER = 100;

export function SearchBar({value, setValue, isLoading, onAction}: SearchBarProps) {
  const {styles, theme} = useStyles(sheet);
  const {text, placeholder} = theme.colors;
  const {t} = useTexts();
  const {top} = useSafeAreaInsets();
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const after = useTimer();
  // The field is looked up when the time is up, not when the effect runs, and may be gone by then.
  useEffect(() => after(FOCUS_AFTER, () => field.current?.focus()), [after]);

  function submit() {
    // Trimming only decides whether there is anything to search for: two blanks bring the message,
    // while " rope " is passed on with its blanks.
    if (value.trim()) openResults(value);
    else tell(onAction, 'Please enter a search query to proceed');
  }

  // The top inset becomes a margin, which keeps the bar below the status bar. Clear sets an empty
  // text, and with that its own button disappears.
  return (
    <View style={[styles.bar, {marginTop: top}]}>
      <AppTouchable accessibilityLabel={t('Back')} style={styles.button} onPress={() => onAction({type: 'GO_BACK'})}>
        <Arrow back size={20} color={text} />
      </AppTouchable>
      <TextInput
        ref={field}
        accessibilityLabel={t('Search')}
        value={value}
        onChangeText={setValue}
        onSubmitEditing={submit}
        placeholder={t('Search for products, brands etc.')}
        placeholderTextColor={placeholder}
        returnKeyType="search"
        style={[styles.input, {textAlign: isRtl() ? 'right' : 'left'}]}
      />
      {isLoading ? <Spinner size={20} color={text} /> : null}
      {value ? (
        <AppTouchable accessibilityLabel={t('Clear')} style={styles.button} onPress={() => setValue('')}>
          <Icon name="x" size={20} color={text} />
        </AppTouchable>
      ) : null}
    </View>
  );
}

/**
 * minWidth 0 lets the input shrink inside the row, so the spinner and the clear button keep their
 * room.
 */
const sheet = createStyleSheet(({colors, fontFamily}) => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 4,
    borderBottomWidth: 1,
    borderColor: colors.separator,
    backgroundColor: colors.background,
  },
  button: {width: 48, height: 46, alignItems: 'center', justifyContent: 'center'},
  input: {flex: 1, minWidth: 0, height: 46, fontSize: 16, fontFamily: fontFamily.regular, color: colors.text},
}));
