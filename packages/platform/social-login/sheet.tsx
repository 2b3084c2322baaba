import type {ReactNode} from 'react';
import {testPeople} from '#/platform/identity/test-people';
import {Sheet} from '#/platform/overlays';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {choose, useChooser} from './stand-in';

/**
 * Closing has to answer as well, or the sign-in would wait for ever and Google's next one would
 * get `in-progress`. Whatever the sheet hands to `onClose` is dropped here and not taken for a
 * person.
 */
const cancel = () => choose();

/** Stands once in the app's root. With the vendors' SDKs connected it never shows. */
export function AccountChooserSheet(): ReactNode {
  // Undefined while nobody asks, which hides the sheet.
  const provider = useChooser(({asking}) => asking?.provider);
  const {bottom} = useSafeAreaInsets();
  return (
    <Sheet visible={Boolean(provider)} onClose={cancel} swipe={false} testID="account-chooser" name="Choose an account">
      <View style={[styles.panel, {paddingBottom: bottom + 20}]}>
        <Text style={styles.title}>Choose an account</Text>
        <Text style={styles.hint}>{`Test accounts. ${provider ?? 'The provider'} is not asked.`}</Text>
        {testPeople.map((person) => (
          <Touchable
            key={person.email}
            accessibilityRole="button"
            accessibilityLabel={person.name}
            onPress={() => choose(person)}
            style={styles.row}
          >
            <View style={styles.face}>
              <Text style={styles.initial}>{person.name[0]}</Text>
            </View>
            <View>
              <Text style={styles.name}>{person.name}</Text>
              <Text style={styles.hint}>{person.email}</Text>
            </View>
          </Touchable>
        ))}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  panel: {gap: 4, padding: 20, borderTopLeftRadius: 16, borderTopRightRadius: 16, backgroundColor: '#fff'},
  title: {fontSize: 20, fontWeight: '700', color: '#16324f'},
  hint: {fontSize: 13, color: '#5a6066'},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 16},
  face: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22, backgroundColor: '#16324f'},
  initial: {fontSize: 18, fontWeight: '700', color: '#fff'},
  name: {fontSize: 15, fontWeight: '600', color: '#16324f'},
});
