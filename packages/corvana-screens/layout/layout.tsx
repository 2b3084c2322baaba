import {type ComponentType, memo, type ReactNode} from 'react';
import {usePluginStore} from '#/corvana-core/plugins/store';
import type {BlocksViewProps, OnAction} from '#/corvana-core/types';
import {Spinner, View, type ViewProps} from '#/platform/views';
import {SOMETHING_WENT_WRONG} from '../actions/tell';
import {createStyleSheet, useStyles} from '../styles/sheet';
import {ActivityIndicator} from './skeletons';

export interface LayoutProps extends ViewProps {
  loading?: boolean;
  /** Shape of the placeholder while loading; see `ActivityIndicator`. */
  loadingLayout?: string;
  loadingComponent?(): ReactNode;
  /** Never the spinner that the shop's branding may ask for. */
  skeletonOnly?: boolean;
  error?: unknown;
  errorText?: string;
  onErrorRetry?(): void;
  empty?: boolean;
  emptyText?: string;
  emptyRetry?(): void;
  showEmptyView?: boolean;
  blank?: boolean;
  message?: string;
  iconName?: string;
  onAction?: OnAction;
}

let BlocksView: ComponentType<BlocksViewProps> | undefined;

/** Lists of blocks stand on this layout, which itself shows failures as a block: so the view is handed in at start. */
export function setLayoutBlocksView(view: ComponentType<BlocksViewProps>): void {
  BlocksView = view;
}

const noAction: OnAction = async () => console.log('Action cannot be performed');

/** Content that may still be loading, have failed or be empty. */
export function Layout({
  loading = false,
  loadingLayout = 'normal',
  loadingComponent,
  skeletonOnly,
  error = false,
  errorText = SOMETHING_WENT_WRONG,
  onErrorRetry,
  empty = false,
  emptyText = 'No items',
  emptyRetry,
  showEmptyView = true,
  blank = false,
  message,
  iconName,
  onAction = noAction,
  style,
  children,
  ...otherProps
}: LayoutProps) {
  if (loading) {
    return typeof loadingComponent === 'function' ? (
      loadingComponent()
    ) : (
      <LoadingView {...otherProps} loadingLayout={loadingLayout} skeletonOnly={skeletonOnly} />
    );
  }
  if (error || empty || blank) {
    const attributes = {
      error,
      errorText,
      iconName,
      empty,
      showEmptyView,
      onErrorRetry,
      blank,
      message,
      emptyText,
      emptyRetry,
      otherProps,
      // A failure can carry a server's words, which must never run as a template.
      ___excludeParsing: ['error'],
    };
    return BlocksView ? (
      <BlocksView inAppPage={{blocks: [{name: 'corvana/error-block', attributes}]}} onAction={onAction} />
    ) : null;
  }
  return (
    <View style={style} {...otherProps}>
      {children}
    </View>
  );
}

/** A skeleton, or a spinner where the shop's branding asks for one. */
export const LoadingView = memo(function LoadingView({
  loadingLayout,
  spinnerGround,
  skeletonOnly,
  ...props
}: ViewProps & {loadingLayout?: string; spinnerGround?: string; skeletonOnly?: boolean}) {
  const spinner = usePluginStore((state) => Boolean(state.plugins['app-branding']?.settings?.defaultLoadingStyle));
  const {styles, theme} = useStyles(sheet);
  return spinner && !skeletonOnly ? (
    <View style={[styles.spinner, spinnerGround ? {backgroundColor: spinnerGround} : null]}>
      <Spinner size="small" color={theme.colors.text} />
    </View>
  ) : (
    <View {...props}>
      <ActivityIndicator type={loadingLayout} />
    </View>
  );
});

const sheet = createStyleSheet(({colors}) => ({
  spinner: {flex: 1, justifyContent: 'center', backgroundColor: colors.pageBackground},
}));
