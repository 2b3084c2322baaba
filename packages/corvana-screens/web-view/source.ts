/*
 * Works out the address or text that a web-view block shows and keeps it in state. An effect runs
 * for each new `source`: it either reads the attributes at once or runs `redirectAction` and waits
 * for the address. Whatever ends up in state is checked at each render, so an unusable value gives
 * undefined.
 */
import {useEffect, useRef, useState} from 'react';
import type {Action, AnyRecord, OnAction} from '#/corvana-core/types';
import type {WebViewSource} from '#/platform/web-view';

export interface SourceAttributes {
  /** Given whole, or the name of the attribute that holds it. */
  source?: string | Partial<{uri: string; html: string; headers: Record<string, string>}>;
  html?: string;
  /**
   * `preHtml` and `postHtml` go around the text only when `source` is the name "html"; a source
   * given whole stays as it is.
   */
  preHtml?: string;
  postHtml?: string;
  /** The address is what `redirectAction` answers. */
  redirectURL?: unknown;
  redirectAction?: Action;
}

/**
 * Empty texts do not count: {uri: ''} is no source.
 */
function isSource(value: unknown): value is WebViewSource {
  const {uri, html} = (value ?? {}) as {uri?: unknown; html?: unknown};
  return Boolean(typeof uri === 'string' && uri) || Boolean(typeof html === 'string' && html);
}

/**
 * With `source` "html", `preHtml` "<b>", `html` "a" and `postHtml` "</b>" this gives {html:
 * '<b>a</b>'}; with "uri" it gives {uri: attributes.uri}.
 */
function namedSource({source, preHtml = '', postHtml = '', ...attributes}: SourceAttributes): unknown {
  if (typeof source !== 'string') return source;
  const value = (attributes as AnyRecord)[source];
  return {[source]: source === 'html' ? `${preHtml}${value ?? ''}${postHtml}` : value};
}

/** What a web-view block shows: nothing until it is known, and the same record until the attribute `source` changes. */
export function useWebViewSource(attributes: SourceAttributes, onAction: OnAction): WebViewSource | undefined {
  const [source, setSource] = useState<unknown>();
  // Lets the effect read the newest attributes and handler without running again when only those
  // change.
  const latest = useRef({attributes, onAction});
  latest.current = {attributes, onAction};
  const wanted = attributes.source;

  useEffect(() => {
    const {attributes, onAction} = latest.current;
    if (!attributes.redirectURL) {
      setSource(namedSource({...attributes, source: wanted}));
      return;
    }
    // Turns false once `source` changes or the block goes away, so a late answer cannot replace a
    // newer source.
    let current = true;
    onAction(attributes.redirectAction).then(
      (uri) => current && setSource({uri}),
      (error) => {
        console.error('The address of a web view could not be asked for:', error);
        if (current) setSource(wanted);
      },
    );
    return () => {
      current = false;
    };
  }, [wanted]);

  return isSource(source) ? source : undefined;
}
