import {useEffect} from 'react';
import {t} from '#/platform/i18n';
import {openUrl} from '#/platform/links';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import type {WebViewProps} from './types';

/** For pages that forbid frames: they open in a tab of their own, and the button does it again. */
export function OwnTab({url, onLoadEnd, style, testID}: {url: string} & Pick<WebViewProps, 'onLoadEnd' | 'style' | 'testID'>) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each page, whoever draws it again
  useEffect(() => {
    openUrl(url).catch((error: Error) => console.warn(error.message));
    onLoadEnd?.();
  }, [url]);

  const open = () => openUrl(url).catch((error: Error) => console.warn(error.message));
  return (
    <View style={[styles.page, style]} testID={testID}>
      <Text style={styles.text}>{t('This page is shown in a tab of its own.')}</Text>
      <Touchable accessibilityRole="button" onPress={open} style={styles.button}>
        <Text style={styles.label}>{t('Open the page')}</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 16},
  text: {textAlign: 'center', color: '#555555'},
  button: {paddingHorizontal: 24, paddingVertical: 12, borderRadius: 8, backgroundColor: '#222222'},
  label: {color: '#ffffff'},
});
