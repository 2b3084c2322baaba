/*
 * Shows a fixed message and a button that calls `onReload`. `AppLoader` hands in its own `reload`,
 * which takes account of a load already under way; without that property the button loads the
 * configuration directly.
 */
import {loadInititalConfig} from '#/corvana-core/configuration/app-config';
import {getOption} from '#/corvana-core/settings/build-config';
import {SafeAreaView} from '#/platform/safe-area';
import {StyleSheet} from '#/platform/views';
import {AppTouchable} from '../primitives/app-touchable';
import {ThemeText} from '../primitives/theme-text';

/** Nothing of the shop can be shown: its configuration could not be loaded, or the app has failed as a whole. */
export function ErrorPage({onReload = loadInititalConfig}: {onReload?(): unknown}) {
  // Both colours are read at each drawing, with black and white to fall back on, so the page can
  // be drawn without the shop's configuration.
  return (
    <SafeAreaView style={styles.page}>
      <ThemeText size="lg" fontFamily="medium" style={styles.title}>
        Something went wrong !
      </ThemeText>
      <AppTouchable
        onPress={() => onReload()}
        style={[styles.button, {backgroundColor: getOption('primary_button_color', '#000000')}]}
      >
        <ThemeText size="md" fontFamily="medium" color={getOption('primary_button_text_color', '#ffffff')}>
          Reload
        </ThemeText>
      </AppTouchable>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, justifyContent: 'center', marginHorizontal: 16},
  title: {textAlign: 'center', marginVertical: 16},
  button: {alignItems: 'center', paddingVertical: 14, borderRadius: 8},
});
