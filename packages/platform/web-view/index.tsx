import {useImperativeHandle, useMemo, useRef, useState} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import {WebView as NativeWebView} from 'react-native-webview';
import {encrypted, isForbidden} from '#/platform/http/address';
import {t} from '#/platform/i18n';
import {KeyboardAvoiding} from '#/platform/views';
import {heightIn, heightScript, withDocumentType} from './content-height';
import {Notice} from './notice';
import {OwnTab} from './own-tab';
import {usePageProcess} from './page-process';
import {handToSystem, isWebPage} from './to-system';
import {INLINE_URL, type WebViewProps} from './types';

export {setFramedHosts} from './framed-hosts';
export type {PageState, WebViewHandle, WebViewProps, WebViewSource} from './types';

const ANY_ORIGIN = ['*'];

export function WebView({source, script = '', bridgeScript = '', autoHeight, handle, style, ...props}: WebViewProps) {
  const view = useRef<NativeWebView>(null);
  const hasLoaded = useRef(false);
  const [height, setHeight] = useState<number>();
  const content = useMemo(() => {
    if ('uri' in source) return {...source, uri: encrypted(source.uri)};
    return autoHeight ? {html: withDocumentType(source.html)} : source;
  }, [source, autoHeight]);
  const process = usePageProcess(content);
  const [elsewhere, setElsewhere] = useState({content, url: ''});

  useImperativeHandle(handle, () => ({
    goBack: () => view.current?.goBack(),
    reload: () => view.current?.reload(),
    stop: () => view.current?.stopLoading(),
    run: (code) => view.current?.injectJavaScript(`${code}\n;true;`),
    post: (text) =>
      view.current?.injectJavaScript(`window.dispatchEvent(new MessageEvent('message', {data: ${JSON.stringify(text)}}));true;`),
  }));

  function end() {
    hasLoaded.current = false;
    const url = process.end();
    // The pages before it are forgotten: "back" leads out of the web view from here.
    props.onNavigate?.({url, title: '', canGoBack: false, canGoForward: false});
  }

  function leaveFor(url: string) {
    // Before the first page has come, there is none that the shopper could come back to.
    if (isWebPage(url) && !hasLoaded.current) setElsewhere({content, url});
    else handToSystem(url);
  }

  const failure = (retry: () => void) => (
    <Notice text={t('This page could not be loaded')} label={t('Try again')} onPress={retry} style={styles.failure} />
  );
  const layout = [{opacity: 0.99}, style, autoHeight && {height, flex: 0}];

  if (elsewhere.url && elsewhere.content === content) return <OwnTab {...props} url={elsewhere.url} style={style} />;
  if (process.state !== 'runs') return <View style={layout}>{process.state === 'fails' && failure(process.renew)}</View>;
  const page = (
    <NativeWebView
      key={process.key}
      ref={view}
      // What a page kept in private mode has gone with its process: only the first one needs nothing of it.
      source={props.privateMode ? content : process.source}
      injectedJavaScript={`${script}\n;${autoHeight ? heightScript : ''}true;`}
      injectedJavaScriptBeforeContentLoaded={`${bridgeScript}\n;true;`}
      // iOS also asks for what is embedded in a page; only where the page itself goes is the app's decision. Android tells no frame.
      onShouldStartLoadWithRequest={({url, canGoBack, canGoForward, isTopFrame}) => {
        const isPage = isTopFrame !== false;
        if (isPage && props.onBeforeLoad?.({url, canGoBack, canGoForward}) === false) return false;
        const mayLoad = isWebPage(url) && !isForbidden(url);
        if (!mayLoad && (isPage || !isWebPage(url))) leaveFor(url);
        return mayLoad;
      }}
      onNavigationStateChange={({url, title, canGoBack, canGoForward}) => {
        process.moveTo(url);
        props.onNavigate?.({url, title, canGoBack, canGoForward});
      }}
      onContentProcessDidTerminate={end}
      onRenderProcessGone={end}
      onLoadStart={() => props.onLoadStart?.()}
      onLoadProgress={({nativeEvent}) => props.onProgress?.(nativeEvent.progress)}
      onLoad={() => {
        hasLoaded.current = true;
      }}
      onLoadEnd={() => props.onLoadEnd?.()}
      onError={(event) => {
        const {url, description} = event.nativeEvent;
        if (Platform.OS === 'android' && !isWebPage(url)) {
          // Where the app was too slow to answer for a link to the system, Android has left the page for it.
          event.preventDefault();
          view.current?.goBack();
        } else props.onError?.({description});
      }}
      onHttpError={({nativeEvent: {description, statusCode}}) => props.onError?.({description, status: statusCode})}
      // On iPhones the page before goes on where the next one fails, and a payment may run in it. Android shows it no longer.
      renderError={() => (Platform.OS === 'ios' && hasLoaded.current ? <View /> : failure(() => view.current?.reload()))}
      onMessage={({nativeEvent: {data, url}}) => {
        const told = autoHeight ? heightIn(data) : undefined;
        if (told !== undefined) setHeight(told || undefined);
        else props.onMessage?.({data, url: /^https?:/.test(url) ? url : INLINE_URL});
      }}
      originWhitelist={props.origins ?? ANY_ORIGIN}
      userAgent={props.userAgent}
      incognito={props.privateMode}
      cacheEnabled={props.cache}
      // Android then opens a link that asks for a window of its own in this one; otherwise it does nothing.
      setSupportMultipleWindows={false}
      geolocationEnabled={props.geolocation}
      androidLayerType={props.hardwareAcceleration === false ? 'software' : undefined}
      domStorageEnabled
      sharedCookiesEnabled
      thirdPartyCookiesEnabled
      allowsInlineMediaPlayback
      allowsBackForwardNavigationGestures={props.swipes}
      contentInsetAdjustmentBehavior="automatic"
      showsVerticalScrollIndicator={false}
      mediaPlaybackRequiresUserAction={Boolean(props.mediaNeedsGesture)}
      scrollEnabled={props.scrollEnabled}
      // Fully opaque web views make some Android phones draw nothing, or end the app.
      style={layout}
      testID={props.testID}
    />
  );
  // An iPhone's page scrolls its fields out from behind the keyboard by itself. Of Android's, only newer ones do.
  const isCovered = Platform.OS === 'android' && !autoHeight && !props.embedded;
  return isCovered ? <KeyboardAvoiding style={styles.page}>{page}</KeyboardAvoiding> : page;
}

const styles = StyleSheet.create({
  page: {flex: 1},
  failure: {...StyleSheet.absoluteFill, backgroundColor: '#ffffff'},
});
