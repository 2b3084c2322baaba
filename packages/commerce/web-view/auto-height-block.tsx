import {log} from '#/corvana-core/developer-log/log';
import type {BlockViewProps} from '#/corvana-core/types';
import {useWindowSize} from '#/platform/device';
import {View} from '#/platform/views';
import {WebView, type WebViewSource} from '#/platform/web-view';

/** As wide as the phone, whatever the page says about itself. */
const fitToScreen = `(function () {
  var tag = document.querySelector('meta[name=viewport]') || document.createElement('meta');
  tag.name = 'viewport';
  tag.content = 'width=device-width, user-scalable=no';
  (document.head || document.documentElement).appendChild(tag);
})();`;

/** A web page as a part of a longer one: as high as its content. */
export function AutoHeightPage({source}: {source: WebViewSource | undefined}) {
  const {width} = useWindowSize();
  if (!source) return null;
  return (
    <View onLayout={({nativeEvent}) => log('web view height', nativeEvent.layout.height)}>
      <WebView source={source} script={fitToScreen} autoHeight style={{width: width - 15, marginTop: 35}} />
    </View>
  );
}

export function AutoHeightWebViewBlock({attributes}: BlockViewProps<{source?: WebViewSource}>) {
  return <AutoHeightPage source={attributes.source} />;
}
