import {useEffect, useRef, useState} from 'react';
import {appState, onAppState} from '#/platform/app';
import {parseUrl} from '#/platform/values';
import type {WebViewSource} from './types';

/** A page that ends before the shopper's eyes again this soon (ms) is too much for the phone. */
const TOO_SOON = 10_000;

interface View {
  /** One that has ended stays white, so each needs a key of its own. */
  key: number;
  state: 'runs' | 'ended' | 'fails';
  /** The page that the one before was at, and the text of the source that had led there. */
  from?: string;
  url?: string;
}

const textOf = (source: WebViewSource) => ('uri' in source ? source.uri : source.html);

/** A page that the source has led to. The headers, which can hold a key, are for the source's own host. */
function pageOf(source: WebViewSource, url: string): WebViewSource {
  const isSameHost = 'uri' in source && parseUrl(source.uri)?.origin === parseUrl(url)?.origin;
  return isSameHost ? {...source, uri: url} : {uri: url};
}

/**
 * While the shopper is in another app, such as the bank's, the system ends the process of a web page to save memory. A new view
 * takes its place when the app is in front: in the background it would soon end, too.
 */
export function usePageProcess(source: WebViewSource) {
  const [{key, state, from, url = ''}, setView] = useState<View>({key: 0, state: 'runs'});
  const renewedAt = useRef(0);
  const place = useRef<Pick<View, 'from' | 'url'>>({});
  const [renew] = useState(() => () => {
    renewedAt.current = Date.now();
    setView((ended) => ({key: ended.key + 1, state: 'runs', ...place.current}));
  });

  useEffect(() => {
    if (state !== 'ended') return undefined;
    if (appState() !== 'active') return onAppState((now) => now === 'active' && renew());
    renew();
    return undefined;
  }, [state, renew]);

  return {
    key,
    state,
    source: from === textOf(source) && /^https?:/.test(url) ? pageOf(source, url) : source,
    renew,
    moveTo(url: string) {
      place.current = {from: textOf(source), url};
    },
    /** To be told when the process has ended. Answers the page that it was at. */
    end(): string {
      const isTooSoon = appState() === 'active' && Date.now() - renewedAt.current < TOO_SOON;
      setView((view) => ({...view, state: isTooSoon ? 'fails' : 'ended'}));
      return place.current.url ?? '';
    },
  };
}
