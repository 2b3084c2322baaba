/*
 * Shows the open list of a drop-down in a sheet, with an optional search field above the entries.
 * `ChoiceList` keeps the sheet's own props and hands the rest to `Entries`, which holds the search
 * text and filters the labels on each render. A press reports a position through `onChoose`;
 * nothing here closes the sheet after it, so the caller has to do that.
 */
import {useContext, useState} from 'react';
import {FlatList, StyleSheet, type TextStyle, View} from 'react-native';
import {isRtl} from '../device';
import {useTexts} from '../i18n';
import {Icon} from '../icons';
import {Sheet} from '../overlays';
import {SafeAreaInsetsContext} from '../safe-area';
import {Text, Touchable} from '../views';
import {TextInput} from './text-input';

interface ChoiceListProps {
  visible: boolean;
  labels: string[];
  /** Position of the entry that is marked. */
  chosen: number;
  /**
   * Gets the position in `labels`, whatever the search has left on screen.
   */
  onChoose(position: number): void;
  onClose(): void;
  searchable?: boolean;
  maxHeight?: number;
  fontFamily?: TextStyle['fontFamily'];
}

/** The open list of a drop-down: a sheet, which the keyboard of its search field pushes up instead of covering it. */
export function ChoiceList({visible, onClose, ...list}: ChoiceListProps) {
  return (
    <Sheet visible={visible} onClose={onClose} testID="choice-list">
      <View style={styles.sheet}>
        <Entries {...list} />
      </View>
    </Sheet>
  );
}

function Entries({
  labels,
  chosen,
  onChoose,
  searchable,
  maxHeight = 300,
  fontFamily,
}: Omit<ChoiceListProps, 'visible' | 'onClose'>) {
  const {t} = useTexts();
  const insets = useContext(SafeAreaInsetsContext);
  const [search, setSearch] = useState('');
  const wanted = search.trim().toLowerCase();
  // Positions are attached before filtering, so they survive it: "karn" in Goa, Kerala, Karnataka
  // leaves one row, still with position 2. An empty search is part of every label and keeps them
  // all.
  const found = labels.map((label, position) => ({label, position})).filter(({label}) => label.toLowerCase().includes(wanted));
  // As high as all entries need, so that the search field stays under the finger while the list shrinks.
  const height = Math.min(maxHeight, (labels.length + (searchable ? 1 : 0)) * ROW);
  return (
    <View style={{height, marginBottom: insets?.bottom}}>
      {searchable ? (
        <TextInput
          value={search}
          onChangeText={setSearch}
          placeholder={t('Search...')}
          placeholderTextColor="#6B7280"
          aria-label={t('Search...')}
          autoCorrect={false}
          style={[styles.search, {fontFamily, textAlign: isRtl() ? 'right' : 'left'}]}
        />
      ) : null}
      <FlatList
        data={found}
        keyExtractor={({position}) => String(position)}
        keyboardShouldPersistTaps="handled"
        initialNumToRender={20}
        renderItem={({item: {label, position}}) => (
          <Touchable role="menuitem" aria-selected={position === chosen} onPress={() => onChoose(position)} style={styles.row}>
            <Text numberOfLines={1} style={[styles.label, {fontFamily}]}>
              {label}
            </Text>
            {position === chosen ? <Icon name="check" size={18} color={INK} /> : null}
          </Touchable>
        )}
      />
    </View>
  );
}

/**
 * The search field counts as one row in the height above: 40 high plus its margin of 8. Change
 * them together.
 */
const ROW = 48;
const INK = '#1B1B1B';

const styles = StyleSheet.create({
  sheet: {backgroundColor: '#FFFFFF', borderTopStartRadius: 12, borderTopEndRadius: 12, paddingVertical: 12},
  search: {
    height: 40,
    flexShrink: 0,
    marginHorizontal: 16,
    marginBottom: 8,
    paddingHorizontal: 12,
    borderRadius: 6,
    backgroundColor: '#F1F3F5',
    color: INK,
    fontSize: 14,
  },
  row: {height: ROW, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  label: {flexShrink: 1, fontSize: 15, color: INK},
});
