/*
 * Draws the search field with its back and clear buttons and turns a submitted text into the
 * action that opens the results. The text comes from `useSearchQuery`; `SearchBlock` passes it
 * down and also feeds it to the predictive search, whose loading state shows as a spinner. On
 * mount, the bar takes over a text left in `useSearchQueryStore` and then focuses the field.
 */
import {type ComponentRef, useEffect, useEffectEvent, useRef} from 'react';
import {usePredictiveSearch, useSearchQuery} from '#/commerce/search/suggestions';
import {emitEvent} from '#/corvana-core/hooks/events';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {pointing} from '#/corvana-ui/atoms/chevron';
import {Icon} from '#/platform/icons';
import {TextInput} from '#/platform/input';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {useTimer} from '#/platform/time';
import {Spinner, StyleSheet, Touchable, View} from '#/platform/views';
import {face} from '../design/face';
import {color} from '../design/tokens';
import {useSearchQueryStore} from './query-store';
import {searchAction} from './search-action';

/** Asks for the suggestions that another block shows. */
export function SearchBlock({onAction}: BlockViewProps) {
  const {searchQuery, setSearchQuery} = useSearchQuery();
  const {isLoading} = usePredictiveSearch(searchQuery);
  return <SearchBar value={searchQuery} setValue={setSearchQuery} isLoading={isLoading} onAction={onAction} />;
}

/** While the screen is still coming in, a field would lose the focus again. */
const FOCUS_AFTER_MS = 100;

function useFieldAtStart(setValue: (text: string) => void) {
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const after = useTimer();
  // An effect event sees the latest `setValue` without being a dependency, so a new `setValue` on
  // a later render does not run the effect again.
  const takeLeftText = useEffectEvent(() => {
    const {firedFrom, searchQuery, setFiredFrom, setSearchQuery} = useSearchQueryStore.getState();
    // `firedFrom` decides, not the text: with 'MissedSomething' and 'kib' the field gets 'kib' and
    // both store fields go back to empty, so the next mount finds nothing to take.
    if (!firedFrom) return;
    setValue(searchQuery);
    setFiredFrom('');
    setSearchQuery('');
  });
  useEffect(() => {
    takeLeftText();
    // What `after` returns becomes the effect's cleanup, and the optional call covers a field that
    // is not mounted when the time is up.
    return after(FOCUS_AFTER_MS, () => field.current?.focus());
  }, [after]);
  return field;
}

export function SearchBar(props: {value?: string; setValue(text: string): void; isLoading?: boolean; onAction: OnAction}) {
  const {value = '', setValue, isLoading, onAction} = props;
  const field = useFieldAtStart(setValue);

  function search() {
    // Trimming only serves the check: a text of two spaces brings the message and nothing else,
    // while ' kibble ' is sent on with its spaces.
    if (!value.trim()) return void tell(onAction, 'Please enter a search query to proceed');
    emitEvent('product.search', value);
    onAction(searchAction(value));
  }

  // The inset comes from a hook called inside the JSX, so no early return may go above this line.
  return (
    <View style={[styles.bar, {paddingTop: useSafeAreaInsets().top + 5}]}>
      <IconButton name="Back" icon={pointing('back', 'arrow')} onPress={() => onAction({action: 'GO_BACK'})} />
      <TextInput
        ref={field}
        accessibilityLabel="Search"
        placeholder="Search for products, brands etc."
        placeholderTextColor={color.grey_txt}
        returnKeyType="search"
        value={value}
        onChangeText={setValue}
        onSubmitEditing={search}
        style={styles.field}
      />
      {isLoading ? <Spinner size={20} color={color.dark_orange} /> : null}
      {value === '' ? null : <IconButton name="Clear" icon="x" onPress={() => setValue('')} />}
    </View>
  );
}

function IconButton({name, icon, onPress}: {name: string; icon: string; onPress(): void}) {
  return (
    <Touchable accessibilityRole="button" accessibilityLabel={name} onPress={onPress} style={styles.button}>
      <Icon name={icon} size={20} color={color.textInputColor} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  bar: {
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingBottom: 5,
    borderBottomWidth: 1,
    borderColor: color.grey1,
    backgroundColor: color.white,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.05)',
  },
  button: {paddingHorizontal: 16, paddingVertical: 13},
  field: {...face('book', 'semi'), flex: 1, minWidth: 0, height: 46},
});
