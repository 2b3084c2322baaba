import {type CustomBlockRenderer, useContentWidth} from '@native-html/render';
import {useContext, useEffect, useMemo, useRef} from 'react';
import {View} from 'react-native';
import {onAppState} from '../app';
import {useIsFocused} from '../navigation';
import {FarBelow} from '../navigation/far-below';
import {WebView, type WebViewHandle} from '../web-view';

const PAUSE = "document.querySelectorAll('video, audio').forEach((media) => media.pause())";

/** A page inside a text, mostly a video: as wide as the text, in the proportions that the page gave. */
export const Frame: CustomBlockRenderer = ({tnode: {attributes}}) => {
  const width = useContentWidth();
  const ratio = Number.parseFloat(attributes.width ?? '') / Number.parseFloat(attributes.height ?? '') || 16 / 9;
  const uri = attributes.src?.replace(/^\/\//, 'https://');
  const source = useMemo(() => ({uri: uri ?? ''}), [uri]);

  // By themselves web views go on with the sound, below the next page as behind another app.
  const page = useRef<WebViewHandle>(null);
  const isInFront = useIsFocused();
  useEffect(() => {
    const rest = () => page.current?.run(PAUSE);
    if (!isInFront) return rest();
    return onAppState((state) => {
      if (state === 'background') rest();
    });
  }, [isInFront]);

  const isGone = useContext(FarBelow);
  const size = {width, height: width / ratio};
  if (!uri) return null;
  if (isGone) return <View style={size} />;
  // A view that is fully opaque makes Android draw web pages wrongly inside of scrolled content.
  return <WebView embedded handle={page} source={source} style={{...size, opacity: 0.99}} />;
};
