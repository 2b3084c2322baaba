import type {Ref} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

export type WebViewSource = {uri: string; headers?: Record<string, string>} | {html: string};

export interface PageState {
  url: string;
  title: string;
  canGoBack: boolean;
  canGoForward: boolean;
}

/** A page leads to an address. */
export interface PageRequest {
  url: string;
  canGoBack: boolean;
  canGoForward: boolean;
  /** It is one of these: "about:blank" for an inline one, the empty text for a page that cannot be told. */
  askers: readonly string[];
}

export interface WebViewHandle {
  goBack(): void;
  reload(): void;
  stop(): void;
  /** Runs a script in the page. In the browser only inline pages can be reached. */
  run(script: string): void;
  /** Arrives in the page as an event "message". */
  post(text: string): void;
}

export interface WebViewProps {
  /** Keep it stable: a new address or text loads the page again. */
  source: WebViewSource;
  /** Runs after each load. */
  script?: string;
  /** Runs before the page's own scripts. */
  bridgeScript?: string;
  /**
   * False refuses a load. Android does not ask for the first one, the browser only for the links of an inline page. What is
   * no web page, such as a phone number, goes to the system unless it is refused.
   */
  onBeforeLoad?(request: PageRequest): boolean;
  onNavigate?(state: PageState): void;
  onLoadStart?(): void;
  /** From 0 to 1. */
  onProgress?(share: number): void;
  onLoadEnd?(): void;
  onError?(error: {description: string; status?: number}): void;
  /** `url` is the page that posted it: "about:blank" for an inline one, the empty text for a page that cannot be told. */
  onMessage?(message: {data: string; url: string}): void;
  /** Others are opened by the system without asking: leave it, and decide in `onBeforeLoad`. */
  origins?: string[];
  userAgent?: string;
  /** Keeps nothing of what the page stores. Android deletes what all other pages have stored, too. */
  privateMode?: boolean;
  cache?: boolean;
  geolocation?: boolean;
  hardwareAcceleration?: boolean;
  /** Videos and sounds wait for a tap. */
  mediaNeedsGesture?: boolean;
  /** On iPhones a swipe from the edge leads through the pages. */
  swipes?: boolean;
  /** On phones, false keeps the page from scrolling by itself. */
  scrollEnabled?: boolean;
  /** A page that is made for frames, such as a video in a text: the browser shows it in place, whatever its host. */
  embedded?: boolean;
  /** As high as the page's content. */
  autoHeight?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  handle?: Ref<WebViewHandle>;
}

export const INLINE_URL = 'about:blank';
