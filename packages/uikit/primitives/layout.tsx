import {Layout as PageLayout, type LayoutProps as PageLayoutProps} from '#/corvana-screens/layout/layout';

export {ActivityIndicator} from '#/corvana-screens/layout/skeletons';

export type LayoutProps = Omit<PageLayoutProps, 'loadingComponent' | 'skeletonOnly'>;

/** Content that may still be loading, have failed or be empty. It loads with a skeleton whatever the shop's branding says. */
export function Layout(props: LayoutProps) {
  return <PageLayout {...props} skeletonOnly />;
}
