/*
 * Draws a label and a searchable list, and keeps the chosen label in the form. Entries from either
 * source are reduced to plain labels, which serve as both text and value, so the keys of a record
 * such as `kl` are not stored. The form is written at the start through the default, by a pick, or
 * by the effect that enforces an only entry.
 */
import {useEffect} from 'react';
import {asList} from '#/corvana-core/templates/values';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {SearchableList} from '#/corvana-ui/controls/select';
import {type FieldBlockProps, type FormFieldAttributes, useDefaultValue, useFormValue} from '#/corvana-ui/fields/form-state';
import {View} from '#/platform/views';
import {CorvanaText} from '../primitives/corvana-text';

type Entry = {label: string};

export interface SelectAttributes extends FormFieldAttributes {
  label?: string;
  /** The colour of the label. */
  status?: string;
  leftIconName?: string;
  selectList?: Entry[] | Record<string, Entry>;
  /**
   * Wins over `selectList` when it is a function. It is called on every render, so it should be
   * cheap and free of side effects.
   */
  selectListFn?(): Entry[];
  /** An only entry is stored without a tap, also over `defaultValue`. */
  setValueIfOnlyOne?: boolean;
}

/** A searchable drop-down of a form; it stores the label of the chosen entry. */
export function Select({attributes, coreDispatch, clientId}: FieldBlockProps<SelectAttributes>) {
  const {label = 'Label', status = 'grey', leftIconName, selectList, selectListFn, setValueIfOnlyOne} = attributes;
  const {styles} = useStyles(sheet);
  const {ink} = useSurface();
  const [value, write] = useFormValue(attributes, coreDispatch);
  // Empty entries and those whose label gives no text are dropped before counting: India and a
  // null leave one label, which then counts as an only entry.
  const labels = asList<Entry | null>(typeof selectListFn === 'function' ? selectListFn() : selectList).flatMap((entry) =>
    textOf(entry?.label) ? [entry!.label] : [],
  );
  // Stays undefined without the flag or with any count but one; the same label listed twice counts
  // as two.
  const only = setValueIfOnlyOne && labels.length === 1 ? labels[0] : undefined;

  // The only entry is put in place of the default here, so the default is not stored first and
  // then replaced.
  useDefaultValue(attributes.defaultValue, (given) => write(only ?? given));
  // Covers a list that shrinks to one entry later and a value that is changed elsewhere. The
  // comparison with `value` ends the cycle: once the label is stored, the effect writes no more.
  useEffect(() => {
    if (only !== undefined && value !== only) write(only);
  }, [only, value, write]);

  return (
    <View style={styles.outer}>
      <CorvanaText category="highlighter2" status={status} style={styles.label}>
        {label}
      </CorvanaText>
      <SearchableList<unknown>
        items={labels.map((one) => ({label: one, value: one}))}
        value={value}
        onChange={(chosen) => write(chosen)}
        subject={label}
        iconName={leftIconName}
        restingIconColor={ink('#4f4f4f')}
        focusedIconColor="#1B1B1B"
        testID={clientId}
        style={[styles.field, {borderBottomColor: ink('#4f4f4f')}]}
        focusedStyle={{borderBottomColor: ink('#1b1b1b')}}
        textStyle={[styles.text, {color: ink('#1b1b1b')}]}
      />
    </View>
  );
}

/**
 * The label is taken out of the layout and lies over the top of the field, whose upper padding
 * leaves room for it.
 */
const sheet = createStyleSheet(({fontFamily}) => ({
  outer: {marginBottom: 16},
  label: {position: 'absolute', top: -2, start: 0},
  field: {height: 50, paddingTop: 8, borderBottomWidth: 0.5},
  text: {fontFamily: fontFamily.regular, fontSize: 15},
}));
