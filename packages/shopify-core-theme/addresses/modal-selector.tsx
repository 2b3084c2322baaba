/*
 * Draws a form field that looks like a button and opens a sheet with a list that can be searched.
 * The owner holds the value and the open state, so the field only reports: a press through
 * setOpen, a choice through setValue followed by setOpen(false). The search text is the one piece
 * of state kept here, and it lives inside the sheet. Field and sheet work from the same props.
 */
import {useState} from 'react';
import {useTexts} from '#/corvana-screens/texts/translations';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Input} from '#/corvana-ui/controls/input';
import {Icon} from '#/platform/icons';
import {List} from '#/platform/lists';
import {Modal} from '#/platform/overlays';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {FIELD_FILL, filled} from '../forms/parts';

interface ModalSelectorProps {
  label: string;
  items: {label: string; value: string}[];
  /**
   * Compared with an item's value to mark the chosen row, and also printed as it stands in the
   * field, so it has to be readable text.
   */
  value?: string;
  /** Gets the label of the chosen item. */
  setValue(label: string): void;
  open: boolean;
  setOpen(open: boolean): void;
  /**
   * Called after setOpen(true) at each press of the field; it may be left out.
   */
  onOpen?(): void;
  error?: string;
}

/** Drawn anew at each opening, and so with an empty search. */
function Choices({items, value, setValue, setOpen}: ModalSelectorProps) {
  const {t} = useTexts();
  const {top, bottom} = useSafeAreaInsets();
  const [search, setSearch] = useState('');
  // Matches any part of the label, whatever the case: "INDIA" finds India. An empty search keeps
  // all items, since every string includes the empty one.
  const found = items.filter(({label}) => label.toLowerCase().includes(search.toLowerCase()));

  // Picking the row that is already marked is a choice like any other: it is reported again and
  // the sheet closes.
  function choose(label: string): void {
    setValue(label);
    setOpen(false);
  }

  // The sheet starts at least 40 from the top: an inset of 20 gives a margin of 40, an inset of 59
  // gives 59. With keyboardShouldPersistTaps set to "handled" a row takes the first tap while the
  // keyboard is still up, instead of losing it to closing the keyboard.
  return (
    <View style={[styles.sheet, {marginTop: Math.max(40, top), paddingBottom: bottom}]}>
      <View style={styles.head}>
        <View style={styles.search}>
          <Input {...filled} placeholder="Search..." value={search} onChange={setSearch} autoCorrect={false} />
        </View>
        <Touchable role="button" aria-label={t('Close')} onPress={() => setOpen(false)} style={styles.close}>
          <Icon name="x" size={24} color="#1E232C" />
        </Touchable>
      </View>
      <List
        data={found}
        keyExtractor={(item) => item.value}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        initialNumToRender={20}
        renderItem={({item}) => (
          <Touchable role="radio" aria-checked={item.value === value} onPress={() => choose(item.label)} style={styles.row}>
            <ThemeText fontFamily="medium">{item.label}</ThemeText>
            {item.value === value && (
              <View style={styles.mark}>
                <Icon name="check" size={14} color="#FFFFFF" />
              </View>
            )}
          </Touchable>
        )}
      />
    </View>
  );
}

/** A field whose value is picked from a list that can be searched. */
export function ModalSelector(props: ModalSelectorProps) {
  const {label, value, open, setOpen, onOpen, error} = props;
  const {t} = useTexts();

  function show(): void {
    setOpen(true);
    onOpen?.();
  }

  // Assistive technology hears the label and the value together, as in "Country: India". Without a
  // value the label takes its place in the field, in a paler colour.
  return (
    <View style={styles.selector}>
      <Touchable role="button" aria-label={value ? `${t(label)}: ${value}` : t(label)} onPress={show} style={styles.field}>
        <ThemeText size="md" color={value ? '#1E232C' : '#6A707C'}>
          {value || label}
        </ThemeText>
        <Icon name="chevron-down" size={18} color="#1E232C" />
      </Touchable>
      {error ? (
        <ThemeText role="alert" size="sm" color="#E03131" style={styles.error}>
          {error}
        </ThemeText>
      ) : null}
      <Modal name={t(label)} visible={open} onClose={() => setOpen(false)} place="full" motion="slide">
        <Choices {...props} />
      </Modal>
    </View>
  );
}

/**
 * as const keeps 'row' and 'center' as literal types; widened to string they would not fit the
 * style types where this is spread in.
 */
const spread = {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'} as const;

const styles = StyleSheet.create({
  selector: {marginBottom: 12},
  field: {...spread, minHeight: 44, paddingHorizontal: 12, borderRadius: 4, backgroundColor: FIELD_FILL},
  error: {marginTop: 4},
  sheet: {flex: 1, borderTopLeftRadius: 12, borderTopRightRadius: 12, backgroundColor: '#FFFFFF'},
  head: {flexDirection: 'row', alignItems: 'flex-start', paddingTop: 16, paddingStart: 16, paddingEnd: 6},
  search: {flex: 1},
  close: {padding: 10},
  row: {...spread, minHeight: 48, paddingHorizontal: 16, borderBottomWidth: 1, borderColor: FIELD_FILL},
  mark: {width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center', backgroundColor: '#000000'},
});
