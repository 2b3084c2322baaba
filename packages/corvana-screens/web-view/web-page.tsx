/*
 * Draws the web view of a `WebViewHost` and, above it, a bar fed by the load events. As long as
 * the host gives no source, there is no web view, but the bar can already show.
 */
import {useState} from 'react';
import {StyleSheet} from '#/platform/views';
import {WebView, type WebViewProps} from '#/platform/web-view';
import type {WebViewHost} from './host';
import {LoadingBar} from './loading-bar';

/**
 * Leaves out what the host or this component sets itself, so a caller cannot replace the host's
 * checks.
 */
type Settings = Omit<WebViewProps, 'source' | 'style' | 'handle' | 'onBeforeLoad' | 'onNavigate' | 'onMessage'>;

/** A hosted web view under its loading bar. */
export function WebPage({host, showsProgress = true, ...settings}: Settings & {host: WebViewHost; showsProgress?: boolean}) {
  const [loading, setLoading] = useState(true);
  const [progress, setProgress] = useState(0);
  return (
    <>
      {loading && showsProgress ? <LoadingBar color="#ff8300" percent={progress} /> : null}
      {host.source ? (
        <WebView
          {...settings}
          {...host.hosted}
          source={host.source}
          onLoadStart={() => {
            // Starts each load from zero; otherwise the bar would open at the last page's
            // progress.
            setProgress(0);
            setLoading(true);
          }}
          onProgress={showsProgress ? setProgress : undefined}
          onLoadEnd={() => setLoading(false)}
          style={styles.page}
        />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, opacity: 0.99},
});
