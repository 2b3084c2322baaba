/*
 * Shows one product option as a button and, when open, a bottom sheet with its values as radio
 * rows. It keeps no state of its own: value and isOpen come from the row, and taps go back through
 * setOpen and setOption. A chosen value does not close the sheet here; the row does that by asking
 * for the next option or for none.
 */
import {useTexts} from '#/corvana-screens/texts/translations';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {AppModal} from '#/corvana-ui/controls/app-modal';
import {Icon} from '#/platform/icons';
import {ScrollView, StyleSheet, Touchable, View} from '#/platform/views';
import {face, INK} from '../look';

/**
 * The id is the value's own text, which serves as label, key and mark of the choice, so the values
 * of an option must differ from each other.
 */
function ModalItemSize({id, selected, onSelect}: {id: string; selected: string | undefined; onSelect(id: string): void}) {
  const isChosen = selected === id;
  return (
    <Touchable accessibilityRole="radio" aria-checked={isChosen} onPress={() => onSelect(id)} style={styles.value}>
      <ThemeText style={isChosen ? face.bold : face.regular}>{id}</ThemeText>
    </Touchable>
  );
}

interface SelectProps {
  name: string;
  options: string[];
  /**
   * Undefined until the shopper has chosen; the button then shows the title in its place.
   */
  value: string | undefined;
  /** The row decides, since one choice leads to the next. */
  isOpen: boolean;
  /**
   * The row turns true into this option's name and false into no open option.
   */
  setOpen(isOpen: boolean): void;
  setOption(name: string, value: string): void;
}

/** One option of a product: its value on a button, and all its values in a sheet. */
export function Select({name, options, value, isOpen, setOpen, setOption}: SelectProps) {
  const {t} = useTexts();
  // Serves the button without a value and the head of the sheet alike.
  const title = `${t('Select')} ${name}`;
  const close = () => setOpen(false);
  return (
    <>
      <Touchable accessibilityRole="button" aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.button}>
        <ThemeText size="sm" numberOfLines={1} style={[value ? face.bold : face.regular, styles.text]}>
          {value ?? title}
        </ThemeText>
        <Icon name={isOpen ? 'triangle-up' : 'triangle-down'} size={14} color={INK} />
      </Touchable>
      <AppModal place="bottom" visible={isOpen} onClose={close} style={styles.sheet}>
        <View style={styles.head}>
          <ThemeText accessibilityRole="header" size="lg" style={[face.semiBold, styles.text]}>
            {title}
          </ThemeText>
          <Touchable accessibilityRole="button" accessibilityLabel={t('Close')} hitSlop={12} onPress={close}>
            <Icon name="x" size={22} color={INK} />
          </Touchable>
        </View>
        <ScrollView accessibilityRole="radiogroup">
          {options.map((id) => (
            <ModalItemSize key={id} id={id} selected={value} onSelect={(chosen) => setOption(name, chosen)} />
          ))}
        </ScrollView>
      </AppModal>
    </>
  );
}

/**
 * In text, flexShrink with the button's maxWidth lets a long value be cut to one line and leaves
 * the triangle its room.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 6,
    maxWidth: '100%',
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 6,
    backgroundColor: '#F4F4F6',
  },
  text: {flexShrink: 1},
  sheet: {paddingBottom: 8, borderTopLeftRadius: 16, borderTopRightRadius: 16, backgroundColor: '#FFFFFF'},
  head: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8, padding: 16},
  value: {paddingHorizontal: 16, paddingVertical: 14, borderTopWidth: 1, borderColor: '#EEEEEE'},
});
