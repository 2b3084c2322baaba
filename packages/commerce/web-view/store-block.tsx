import type {BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, View} from '#/platform/views';
import {WebView, type WebViewSource} from '#/platform/web-view';

/** A page of the store as it is: the app takes over none of its links and listens to none of its messages. */
export function CorvanaShopifyWebview({attributes: {source}}: BlockViewProps<{source?: WebViewSource}>) {
  return <View style={styles.fill}>{source ? <WebView source={source} style={styles.fill} /> : null}</View>;
}

const styles = StyleSheet.create({fill: {flex: 1}});
