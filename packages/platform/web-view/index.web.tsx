/*
 * Shows a page in the browser, in an iframe where that is allowed and in a tab of its own
 * otherwise. The frame and the app talk by window messages: `receive` takes in what the page
 * reports, and `tell` sends it orders. The list in `pages` stands in for the frame's history;
 * reports fill it, and going back, reloading, sending and naming a sender read it. Callbacks are
 * read through `latest`, so the listener, which is added once, meets the props of the last draw.
 */
import {useEffect, useImperativeHandle, useMemo, useRef, useState} from 'react';
import {randomId} from '#/platform/values';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {heightIn, heightScript, withDocumentType} from './content-height';
import {pageState, readFrameMessage, visit} from './frame-messages';
import {useFrameSteps} from './frame-steps';
import {allowsFrames} from './framed-hosts';
import {inlinePage} from './inline-page';
import {OwnTab} from './own-tab';
import {INLINE_URL, type WebViewProps} from './types';

export {setFramedHosts} from './framed-hosts';
export type {PageState, WebViewHandle, WebViewProps, WebViewSource} from './types';

/** Pages may do what they do in a tab, but never lead the app itself away. */
const PAGE_RIGHTS = 'allow-scripts allow-forms allow-modals allow-popups allow-popups-to-escape-sandbox allow-downloads';

export function WebView(props: WebViewProps) {
  const {source, embedded} = props;
  // The key makes another text another Frame, so its page list, height and spinner start over.
  if ('html' in source) return <Frame key={source.html} {...props} />;
  // `embedded` passes over the list of hosts, but not over the kind of address:
  // "javascript:alert(1)" fails both checks and gets no frame.
  const inPlace = (embedded && /^https?:/i.test(source.uri)) || allowsFrames(source.uri);
  return inPlace ? <Frame key={source.uri} {...props} /> : <OwnTab url={source.uri} {...props} />;
}

/** One page and whatever it leads to. Another source is another frame, which leaves no step in the browser's history. */
function Frame(props: WebViewProps) {
  const {source, script = '', bridgeScript, autoHeight, geolocation, style, testID} = props;
  const inline = 'html' in source ? source.html : undefined;
  const address = 'uri' in source ? source.uri : undefined;
  const frame = useRef<HTMLIFrameElement>(null);
  // Oldest first, the page shown now last. It stays empty until a page reports itself, which is
  // why its readers fall back on `address`.
  const pages = useRef<string[]>([]);
  const [pageKey] = useState(randomId);
  const [height, setHeight] = useState<number>();
  const [isLoading, setLoading] = useState(true);
  const noteStep = useFrameSteps();
  const latest = useRef(props);
  latest.current = props;

  useEffect(() => {
    latest.current.onLoadStart?.();
    const tellApp = (data: string, url: string) => latest.current.onMessage?.({data, url});
    // The app is asked first. An allowed host then replaces the inline page without a new step in
    // the tab's history; any other opens in a new tab that gets no hold on this window.
    function follow(url: string) {
      const request = {url, canGoBack: false, canGoForward: false, askers: [INLINE_URL]};
      if (latest.current.onBeforeLoad?.(request) === false) return;
      if (allowsFrames(url)) frame.current?.contentWindow?.location.replace(url);
      else window.open(url, '_blank', 'noopener');
    }
    function receive(event: MessageEvent) {
      // Messages from all frames and windows arrive at this one listener. Only those from the
      // window of this very frame count, so two web views on a screen do not mix.
      if (!frame.current || event.source !== frame.current.contentWindow) return;
      const message = readFrameMessage(event.data, event.origin);
      if (message?.kind === 'page') {
        pages.current = visit(pages.current, message.url);
        latest.current.onNavigate?.(pageState(pages.current, message.title));
      } else if (message?.kind === 'link') {
        // A page that the inline one has led to speaks from the same window, also without an
        // origin. The key alone tells them apart.
        if (message.pageKey === pageKey) follow(message.url);
      } else if (message) {
        const told = latest.current.autoHeight ? heightIn(message.data) : undefined;
        // A height of 0 clears the last one, and the flexible layout returns. Undefined means that
        // the message is no height, and it goes on to the app.
        if (told !== undefined) setHeight(told || undefined);
        else if (event.origin !== 'null') tellApp(message.data, sender(event.origin, pages.current.at(-1) ?? address));
        else tellApp(message.data, message.pageKey === pageKey ? INLINE_URL : '');
      }
    }
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [address, pageKey]);

  const tell = (webView: 'run' | 'post', data: string) => {
    const page = pages.current.at(-1) ?? address;
    // The browser drops the message if the frame has meanwhile gone to another origin. An inline
    // page has none that could be named, hence '*'.
    frame.current?.contentWindow?.postMessage({webView, data}, page ? new URL(page).origin : '*');
  };
  const srcDoc = useMemo(() => {
    if (inline === undefined) return undefined;
    const html = autoHeight ? withDocumentType(inline) : inline;
    // The line break keeps a comment at the end of `script` from swallowing the height script.
    return inlinePage(html, {pageKey, bridgeScript, script: autoHeight ? `${script}\n;${heightScript}` : script});
  }, [inline, autoHeight, bridgeScript, script, pageKey]);

  useImperativeHandle(props.handle, () => ({
    // The frame's steps are steps of the whole tab: going back there could leave the app.
    goBack() {
      // From ['/a', '/b'] the list becomes ['/a'] and the frame goes there. With fewer than two
      // pages nothing happens.
      const previous = pages.current.at(-2);
      if (!previous) return;
      pages.current = pages.current.slice(0, -1);
      frame.current?.contentWindow?.location.replace(previous);
    },
    reload() {
      if (!frame.current) return;
      // Setting the address again loads it again, which also works for a page of another origin.
      // An inline frame gets its first text back, wherever its links have led.
      if (srcDoc === undefined) frame.current.src = pages.current.at(-1) ?? address ?? '';
      else frame.current.srcdoc = srcDoc;
    },
    stop() {},
    // Only an inline page holds the bridge that runs code, so for an address nothing is sent.
    run: (code) => inline !== undefined && tell('run', code),
    post: (text) => tell('post', text),
  }));

  return (
    <View style={[{flex: 1}, style, autoHeight && height ? {height, flexGrow: 0, flexShrink: 0, flexBasis: 'auto'} : null]}>
      {/* The browser does not tell how far a frame has loaded. This lies behind it, and is covered by the first that it shows. */}
      {isLoading && props.onProgress ? (
        <View style={[StyleSheet.absoluteFill, {justifyContent: 'center'}]}>
          <Spinner size="large" />
        </View>
      ) : null}
      <iframe
        ref={frame}
        title={address ?? 'page'}
        src={address}
        srcDoc={srcDoc}
        // An inline page gets no origin, which keeps it away from what the app stores.
        sandbox={inline === undefined ? `${PAGE_RIGHTS} allow-same-origin` : PAGE_RIGHTS}
        allow={`${props.mediaNeedsGesture ? '' : 'autoplay; '}fullscreen; payment; clipboard-write${geolocation ? '; geolocation' : ''}`}
        data-testid={testID}
        style={{position: 'relative', border: 0, width: '100%', height: '100%'}}
        onLoad={() => {
          // Comes with each load: the first is no step, later ones are.
          noteStep();
          setLoading(false);
          latest.current.onProgress?.(1);
          latest.current.onLoadEnd?.();
        }}
      />
    </View>
  );
}

/** The page that spoke: the one it said it is, if that is true. */
function sender(origin: string, page: string | undefined): string {
  return page && new URL(page).origin === origin ? page : `${origin}/`;
}
