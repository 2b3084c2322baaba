/*
 * Draws a bar whose button opens a web form, and writes the fields that the form posts to the page
 * state. A message comes from the modal to take, which parses it, closes the form and hands the
 * fields to keepFields. Whether the form is open is for the parent to hold.
 */
import {usePageStateApi} from '#/corvana-core/state/page-state';
import type {AnyRecord} from '#/corvana-core/types';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button} from '#/corvana-ui/controls/button';
import {StyleSheet, View} from '#/platform/views';
import {type Field, getProductProperties, readJson} from './fields';
import {ModalWebview} from './modal-web-view';

/**
 * Merges the fields into the attributes already kept: a field named properties[Size] with the
 * value M sets Size to 'M', and other names stay.
 */
export function keepFields(page: ReturnType<typeof usePageStateApi>, fields: Field[], more?: AnyRecord): void {
  // The state is read when the fields arrive and not during a render, so the merge starts from the
  // latest attributes.
  const {productAttributes, setPageState} = page.getState();
  // The extra values are spread last and in the same write, so a productAttributes among them
  // would replace the merged one.
  setPageState({productAttributes: {...(productAttributes as AnyRecord | undefined), ...getProductProperties(fields)}, ...more});
}

interface FormBarProps {
  title: string;
  button: string;
  uri: string;
  isOpen: boolean;
  setIsOpen(isOpen: boolean): void;
  /** Page values that are written together with the form's fields. */
  alongWithFields?: AnyRecord;
}

/** Opens a form of the shop's web site, and keeps what that posts back. */
export function FormBar({title, button, uri, isOpen, setIsOpen, alongWithFields}: FormBarProps) {
  const page = usePageStateApi();
  function take({data}: {data: string}) {
    const fields = readJson(data);
    // The page may post other things as well. Whatever is not a JSON array is ignored, and the
    // form stays open.
    if (!Array.isArray(fields)) return;
    setIsOpen(false);
    keepFields(page, fields, alongWithFields);
  }
  return (
    <View style={styles.bar}>
      <ThemeText fontFamily="bold" style={styles.title}>
        {title}
      </ThemeText>
      <Button title={button} size="sm" isOutline color="#1B1B1B" buttonStyle={styles.round} onPress={() => setIsOpen(true)} />
      <ModalWebview visible={isOpen} close={() => setIsOpen(false)} uri={uri} onMessage={take} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    margin: 12,
    padding: 12,
    borderRadius: 8,
    backgroundColor: '#F2F3F5',
  },
  title: {flex: 1},
  round: {paddingHorizontal: 14, paddingVertical: 8, borderRadius: 20},
});
