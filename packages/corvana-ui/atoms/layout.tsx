import type {ReactNode} from 'react';
import {LoadingView} from '#/corvana-screens/layout/layout';
import {View, type ViewProps} from '#/platform/views';

export interface LayoutProps extends ViewProps {
  loading?: boolean;
  loadingComponent?(): ReactNode;
  /** The skeleton's shape: "home", "product-detail", "product-grid", "product-scroller" or "grid"; else four blocks. */
  loadingLayout?: string;
}

/** A box that shows a skeleton while its content loads. */
export function Layout({loading, loadingComponent, loadingLayout, children, ...props}: LayoutProps) {
  if (!loading) return <View {...props}>{children}</View>;
  if (typeof loadingComponent === 'function') return loadingComponent();
  return <LoadingView {...props} loadingLayout={loadingLayout} spinnerGround="transparent" />;
}
