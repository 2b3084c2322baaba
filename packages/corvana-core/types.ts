import type {ComponentType, ReactNode} from 'react';

/**
 * The records that every package exchanges: actions, pages, blocks, data sources, plugins and themes.
 * They come as JSON from the shop's services or are built in code, so most members are optional.
 */

export type AnyRecord = Record<string, unknown>;

// ---- Actions -------------------------------------------------------------------------------------------------------

/** What a tap, a link, a push message or a web page asks the app to do. */
export interface Action {
  action?: string;
  /** Read in place of `action` when that is empty. */
  type?: string;
  params?: AnyRecord;
  pageId?: string;
  /** A page shown as it is, without looking it up. */
  inAppPage?: InAppPageDefinition;
  pageData?: unknown;
  openInModal?: boolean;
  url?: string;
  title?: string;
  text?: string;
  /** A page of another site has asked for it: it may only show something. */
  isForeign?: boolean;
  [member: string]: unknown;
}

export type HandleAction = (action?: Action | null, context?: Partial<ActionContext>) => Promise<unknown>;
/** A dispatcher that already knows its screen's context. */
export type OnAction = (action?: Action | null) => Promise<unknown>;

/** What a handler learns about the place from which its action was sent; a replayed action knows only `handleAction`. */
export interface ActionContext {
  handleAction: HandleAction;
  appState?: AnyRecord;
  pageState?: PageState;
  appStorageState?: AppStorageState;
  runDataSource?: RunDataSource;
  coreDispatch?: CoreDispatch;
  navigationRoute?: NavigationRoute;
  [member: string]: unknown;
}

// biome-ignore lint/suspicious/noExplicitAny: handlers narrow the params of their own action
export type ActionHandler = (action: any, context: ActionContext) => unknown;

export interface NavigationRoute {
  key: string;
  name: string;
  params?: {action?: Action; [member: string]: unknown};
}

// ---- Pages and blocks ----------------------------------------------------------------------------------------------

/** The state members that a block or data source follows; a change of any other member leaves it alone. */
export interface Dependencies {
  pageState?: string[];
  appStorageState?: string[];
  appState?: string[];
}

/** Text values may be templates. */
export type BlockAttributes = AnyRecord & {
  dataSource?: DataSourceDescriptor;
  corvanaAction?: Action;
  __display?: unknown;
  __corvanaStylesClassName?: string;
  __experimentalDisableListItemParser?: boolean;
  ___excludeParsing?: string[];
};

export interface Block {
  /** A namespace, a slash and a kebab-case name: "corvana/banner". */
  name: string;
  clientId?: string;
  attributes?: BlockAttributes;
  innerBlocks?: Block[];
  dependencies?: Dependencies;
  [member: string]: unknown;
}

export interface PageTypeEntry {
  condition?: string;
  type?: string;
  pageSource?: string;
  pageId?: string;
}

export interface InAppPageDefinition {
  inAppPageId?: string;
  title?: string;
  attributes?: AnyRecord;
  blocks?: Block[];
  stickyHeader?: {blocks?: Block[]};
  stickyFooter?: {blocks?: Block[]};
  /** Older form of a single sticky footer block. */
  fixedFooter?: Block;
  clientId?: string;
  dataSource?: DataSourceDescriptor;
  metaDataSource?: Record<string, DataSourceDescriptor>;
  pageTypes?: PageTypeEntry[];
  pageVariants?: Record<string, InAppPageDefinition>;
  toolBarItems?: Block[];
  /** Only in pages built in code. */
  events?: {onScroll?(event: unknown, context: {pageState: {blocks?: Block[]}; blockData: unknown}): void};
  [member: string]: unknown;
}

/** A registered block. Tables name the view by getter, so that its module runs when the block is first drawn. */
export interface BlockType extends BlockAhead {
  // biome-ignore lint/suspicious/noExplicitAny: each view declares the attributes that it reads
  readonly View?: ComponentType<any>;
  /** The view is as high as its content and scrolls nothing: a page that holds it alone scrolls in its place. */
  readonly isStill?: boolean | ((block: Block) => boolean);
}

/**
 * What the splash has time for, before there is a page to draw the block on. Both get the block as its page defines it:
 * nothing in it has been evaluated.
 */
export interface BlockAhead {
  /** Asks what the view will ask, in words so equal that the view then finds the answer. */
  askAhead?(block: Block): Promise<unknown>;
  /** The id of the page that the view will draw inside itself. */
  pageInside?(block: Block): Promise<string | undefined>;
}
export type NamedBlockType = BlockType & {name: string};

/** What every block view receives. */
export interface BlockViewProps<Attributes = AnyRecord> {
  /** Evaluated; with `blockItem` and `__corvanaCustomStyles` added. */
  attributes: Attributes & {blockItem?: unknown; __corvanaCustomStyles?: AnyRecord};
  /** Not evaluated: a view draws them through `BlockItemRender`, `BlockItem` or `BlocksView`. */
  innerBlocks?: Block[];
  blockData?: unknown;
  clientId?: string;
  onAction: OnAction;
  currentAction?: Action;
  coreDispatch: CoreDispatch;
  pageDispatch: CoreDispatch;
  /** Draws a block inside the current list state. */
  BlockItem: ComponentType<BlockItemProps>;
  /** Draws a block with a list state of its own. */
  BlockItemRender: ComponentType<BlockItemProps>;
  BlocksView?: ComponentType<BlocksViewProps>;
  Block?: BlockType;
  handleScroll?(event: unknown): void;
  blocksViewItemIndex?: number;
}

export interface BlockItemProps {
  block: Block;
  blockData?: unknown;
  /** The block is drawn as one item of its own list. */
  blockListItem?: boolean;
  clientId?: string;
  Block?: BlockType;
  onAction?: OnAction;
  BlockItemRender?: ComponentType<BlockItemProps>;
  BlocksView?: ComponentType<BlocksViewProps>;
  currentAction?: Action;
  /** The block is drawn outside a screen's page state, as in the header. */
  skipPageState?: boolean;
  blocksViewItemIndex?: number;
  handleScroll?(event: unknown): void;
}

export interface BlocksViewProps {
  inAppPage?: InAppPageDefinition;
  onAction?: OnAction;
  currentAction?: Action;
  [member: string]: unknown;
}

// ---- Data sources --------------------------------------------------------------------------------------------------

export type ParamsValidation = {
  fn?(params: unknown): unknown;
  zodSchema?: {safeParse(params: unknown): {success: boolean}};
  required?: boolean;
  type?: string;
};

export interface DataSourceDescriptor {
  /** The id of a configuration; "variables" needs none and answers the parameters themselves. */
  source?: string;
  attributes?: AnyRecord & {
    methodName?: string;
    params?: unknown;
    mapping?: unknown;
    transformKey?: string;
    paramsValidations?: ParamsValidation;
    runDefault?: boolean;
    runWhen?: string | string[];
  };
  transformKey?: string;
  paramsValidations?: ParamsValidation;
  runDefault?: boolean;
  canRunFn?(stateVars: AnyRecord): unknown;
  dependencies?: Dependencies;
  /** Nothing but its parameters decides the answer, so a change of the page or of the cart is no reason to ask again. */
  readsParamsAlone?: boolean;
  responseType?: string;
  repeatable?: boolean | string;
  repeatItem?: unknown;
  runByDefault?: unknown;
  [member: string]: unknown;
}

export interface DataSourceConfig {
  /** The name of a registered class; older configurations say `sourceId`. */
  source?: string;
  sourceId?: string;
  config?: AnyRecord;
}

/** What a data source's method learns beside its parameters, after every member of the caller's state variables. */
export interface DataSourceContext {
  runDataSource?: unknown;
  prevRawResponse?: unknown;
  page?: number;
  filterParams?: AnyRecord;
  /** An earlier answer is shown: it stays when this question fails, so no other service needs to stand in. */
  hasAnswer?: boolean;
  /** Nobody has opened or searched anything: there is nothing to report. */
  headless?: boolean;
  [member: string]: unknown;
}

export interface DataSourceInstance {
  type?: string;
  isAsync?: boolean;
}
// biome-ignore lint/suspicious/noExplicitAny: each class declares the configuration that it reads
export type DataSourceClass = new (config: any) => DataSourceInstance;

/** The reference that the query-cache hooks take. */
export interface DataSourceQuery {
  source: string;
  methodName?: string;
  params?: unknown;
  // biome-ignore lint/suspicious/noExplicitAny: an extractor knows the answer of its own source
  dataExtractor?(answer: any): unknown;
  /** Older form of `dataExtractor`: a dotted path into each page's answer. */
  mapping?: {items?: string};
}

/** Runs a method of a data source; answers the mapped data and the raw answer. */
export type RunDataSource = (
  source: {dataSource?: DataSourceDescriptor; appId?: string; page?: number; filterParams?: AnyRecord},
  attributes?: {methodName?: string; params?: unknown},
  stateVars?: AnyRecord,
  prevRawResponse?: unknown,
) => Promise<[data: unknown, rawAnswer: unknown]>;

// ---- Plugins, themes, remote configuration -------------------------------------------------------------------------

export interface PluginEntry {
  id: string;
  settings?: AnyRecord;
  [member: string]: unknown;
}

export interface ThemeEntry {
  id?: string;
  /** The id of the theme definition to activate. */
  tag?: string;
  settings?: AnyRecord;
  [member: string]: unknown;
}

export interface PluginDefinition {
  id: string;
  name?: string;
  activate(entry: PluginEntry): unknown;
  pages?: Record<string, InAppPageDefinition>;
  blocks?: NamedBlockType[];
}

export interface ThemeDefinition {
  id: string;
  activate(entry: {settings?: AnyRecord}): unknown;
  pages?: Record<string, InAppPageDefinition>;
  blocks?: NamedBlockType[];
}

export interface RemoteAppConfig {
  projectId?: string;
  plugins?: PluginEntry[];
  theme?: ThemeEntry;
  remoteBundle?: {enabled?: boolean; url?: string; bundleId?: string; debug?: boolean};
  actions?: Record<string, {code: string}>;
  datasources?: Record<string, DataSourceConfig>;
  config?: Record<string, string>;
  /** "loading" while a request runs, "error" in the record of a failed one. */
  status?: string;
  errorType?: string;
  errorStack?: unknown;
  url?: string;
  forceUpdate?: boolean;
}

// ---- State ---------------------------------------------------------------------------------------------------------

/** The signed-in customer. */
export interface AppUser {
  accessToken?: string;
  expiresAt?: string;
  /** When the device got the token, at the sign-in or by a renewal. */
  renewedAt?: string;
  id?: string;
  email?: string;
  firstName?: string;
  lastName?: string;
  displayName?: string;
  phone?: string;
  tags?: string[];
  createdAt?: string;
  updatedAt?: string;
  numberOfOrders?: string;
  defaultAddress?: AnyRecord | null;
  [member: string]: unknown;
}

/** What stays on the device between two runs. Any package may keep a member of its own here. */
export interface AppStorageState {
  user: AppUser | null;
  checkout: AnyRecord | null;
  language: string | null;
  country: string | null;
  settings?: AnyRecord;
  onboardingComplete?: boolean;
  oboardingSkipped?: boolean;
  shopifyCart?: AnyRecord | null;
  shopifyCartRestore?: AnyRecord | null;
  refetchCart?: number;
  saved_items_count?: number;
  currency?: string;
  currencySymbol?: string;
  [member: string]: unknown;
}

/** The state of one screen, dropped with it. */
export interface PageState {
  pageId?: string;
  blockDataSourceLoading: boolean;
  blockData: unknown;
  blockDataError: unknown;
  dataSourceResponse?: AnyRecord;
  metaData?: AnyRecord | null;
  currentAction?: Action;
  pageTitle?: string;
  [member: string]: unknown;
}

export type CoreDispatchAction =
  | {type: 'SET_APP_VAR_LOCAL'; name: string; value: unknown}
  | {type: 'SET_APP_STORAGE_STATE'; value: AnyRecord}
  | {type: 'SWITCH_LANGUAGE'; language: string | null}
  | {type: 'ONBOARDING_SKIP' | 'ONBOARDING_COMPLETE'}
  | {type: 'SET_STATE_FN'; fn(state: AppStorageState): void}
  | {type: 'SET_VALUE' | 'set_value' | 'SET_PAGE_VAR'; name: string; value: unknown; parent?: string}
  | {type: 'SET_OBJECT' | 'PUSH_TO_PAGE_STATE' | 'PUSH_TO_APP_STATE' | 'SET_APP_STATE'; name: string; value: unknown}
  | {type: 'SET_BLOCK_DATA'; blockData: unknown}
  | {type: 'SET_META_DATA'; metaData?: AnyRecord | null}
  | {type: 'set_all_filter'; filter: unknown}
  | {type: 'set_filter'; variationKey: string; variationValue: unknown};
export type CoreDispatch = (change: CoreDispatchAction) => void;

// ---- Shell ---------------------------------------------------------------------------------------------------------

export type ThemeColor =
  | 'pageBackground'
  | 'background'
  | 'text'
  | 'lightBackground'
  | 'lightText'
  | 'primaryButtonBackground'
  | 'primaryButtonText'
  | 'secondaryButtonBackground'
  | 'secondaryButtonText'
  | 'accent'
  | 'icon'
  | 'separator'
  | 'headerBackground'
  | 'statusbar'
  | 'link'
  | 'error'
  | 'success'
  | 'warning'
  | 'placeholder'
  | 'muted'
  | 'loading';
export type Spacing = 'xs' | 'sm' | 'md' | 'lg' | 'xl' | '2xl' | '3xl';

/** What every theme-aware style sheet receives. */
export interface UiTheme {
  colors: Record<ThemeColor, string>;
  fontFamily: {regular: string; medium: string; bold: string};
  spacings: Record<Spacing, number>;
  borderRadii: Record<Spacing, number>;
  utils: {hexToRGBA(hex: string, alpha: number): string};
}

export type UrlMatcher = string | RegExp | ((url: string) => boolean);

/** A rule that claims addresses inside web views, so that the app answers them instead of the page. */
export interface WebViewUrlFilter {
  id: string;
  regex: UrlMatcher | UrlMatcher[];
  action: Action | ((url: string, context: AnyRecord) => Action | null | undefined);
}

/** A page of the swipe navigator. */
export interface SwipePage {
  /** The item shown first. */
  getInitialItemIndex(opened: {route: NavigationRoute}): number;
  renderInitialItem(item: {route: NavigationRoute; currentItem?: unknown; index?: number}): ReactNode;
  getFilterParams(route: NavigationRoute): AnyRecord;
  getDataSourceConfig?(route: NavigationRoute, swipeState: AnyRecord): DataSourceQuery | null | undefined;
  onItemChange?(change: {index: number; currentItem: unknown; direction: 'left' | 'right'}): void;
  [member: string]: unknown;
}

export interface ToolbarIconsEntry {
  icons: Block[];
}

export interface CustomPageEntry {
  name: string;
  type: string;
  page: unknown;
}
