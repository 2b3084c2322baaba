import {type Ref, useImperativeHandle, useMemo, useRef, useState} from 'react';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {useWindowSize} from '#/platform/device';
import {View} from '#/platform/views';
import {WebView, type WebViewHandle, type WebViewProps} from '#/platform/web-view';
import {withDocumentType} from '#/platform/web-view/content-height';

/** Tells the page's height once, as soon as the page can speak to the app. */
const measure = `(function tell() {
  if (!window.ReactNativeWebView) return void setTimeout(tell, 200);
  window.ReactNativeWebView.postMessage(String(Math.max(document.body.clientHeight, document.body.scrollHeight)));
})();`;

/** A caller's own `script` or `onMessage` takes the place of the measuring. */
interface Props extends Partial<Omit<WebViewProps, 'handle'>> {
  /** Until the page has told its own, and for good without `autoHeight`. */
  defaultHeight?: number;
  width?: number;
  ref?: Ref<{stopLoading(): void; reload(): void}>;
}

/** A page that is as high as it says it is, and does not scroll by itself. */
export function AutoHeightWebView({source, autoHeight = true, defaultHeight, width, style, ref, ...props}: Props) {
  const window = useWindowSize();
  const view = useRef<WebViewHandle>(null);
  const [webViewHeight, setWebViewHeight] = useState(defaultHeight);
  useImperativeHandle(ref, () => ({stopLoading: () => view.current?.stop(), reload: () => view.current?.reload()}));
  const page = useMemo(() => (source && 'uri' in source ? source : {html: withDocumentType(source?.html ?? '')}), [source]);
  const height = (autoHeight ? webViewHeight : defaultHeight) || window.height;
  return (
    <View style={[{width: width ?? window.width}, style, {height, minHeight: height, maxHeight: height}]}>
      <WebView
        source={page}
        handle={view}
        script={measure}
        scrollEnabled={false}
        onMessage={({data}) => setWebViewHeight(wholeNumber(data, 0))}
        onError={(error) => console.log('The post could not be loaded:', error.description)}
        {...props}
      />
    </View>
  );
}
