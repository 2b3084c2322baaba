import {useEffect, useState} from 'react';
import {asList} from '#/corvana-core/templates/values';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {useDarkPageText} from '#/corvana-screens/styles/block-colors';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {type FieldBlockProps, type FormFieldAttributes, useDefaultValue, useFormValue} from '#/corvana-ui/fields/form-state';
import {Icon} from '#/platform/icons';
import {Select as SelectField} from '#/platform/input';
import {View} from '#/platform/views';
import {CorvanaText} from '../primitives/corvana-text';

type Entry = {label: string};

export interface SelectAttributes extends FormFieldAttributes {
  label?: string;
  /** The colour of the label. */
  status?: string;
  leftIconName?: string;
  selectList?: Entry[] | Record<string, Entry>;
  selectListFn?(): Entry[];
  /** An only entry is stored without a tap, also over `defaultValue`. */
  setValueIfOnlyOne?: boolean;
}

/** A searchable drop-down of a form; it stores the label of the chosen entry. */
export function Select({attributes, coreDispatch, clientId}: FieldBlockProps<SelectAttributes>) {
  const {label = 'Label', status = 'grey', leftIconName, selectList, selectListFn, setValueIfOnlyOne} = attributes;
  const {t} = useTexts();
  const {styles} = useStyles(sheet);
  const pageText = useDarkPageText();
  const [hasFocus, setFocus] = useState(false);
  const [value, write] = useFormValue(attributes, coreDispatch);
  const labels = asList<Entry | null>(typeof selectListFn === 'function' ? selectListFn() : selectList).flatMap((entry) =>
    textOf(entry?.label) ? [entry!.label] : [],
  );
  const only = setValueIfOnlyOne && labels.length === 1 ? labels[0] : undefined;

  useDefaultValue(attributes.defaultValue, (given) => write(only ?? given));
  useEffect(() => {
    if (only !== undefined && value !== only) write(only);
  }, [only, value, write]);

  const lineColor = pageText ?? (hasFocus ? '#1b1b1b' : '#4f4f4f');
  return (
    <View style={styles.outer}>
      <CorvanaText category="highlighter2" status={status} style={styles.label}>
        {label}
      </CorvanaText>
      <SelectField<unknown>
        searchable
        items={labels.map((one) => ({label: one, value: one}))}
        value={value}
        onChange={(chosen) => write(chosen)}
        placeholder={hasFocus ? '...' : `${t('Select')} ${t(label)}`}
        placeholderColor={pageText}
        leftIcon={<Icon name={leftIconName} size={20} color={lineColor} />}
        onFocus={() => setFocus(true)}
        onBlur={() => setFocus(false)}
        accessibilityLabel={t(label)}
        testID={clientId}
        style={[styles.field, {borderBottomColor: lineColor}]}
        textStyle={[styles.text, {color: pageText ?? '#1b1b1b'}]}
      />
    </View>
  );
}

const sheet = createStyleSheet(({fontFamily}) => ({
  outer: {marginBottom: 16},
  label: {position: 'absolute', top: -2, start: 0},
  field: {height: 50, paddingTop: 8, borderBottomWidth: 0.5},
  text: {fontFamily: fontFamily.regular, fontSize: 15},
}));
