/** The library's blocks that arrange others, in the kit's look. */
import type {ComponentProps} from 'react';
import {InAppPage as InlinePage} from '#/corvana-ui/pages/in-app-page';
import {SkeletonLoading} from '#/corvana-ui/pages/skeleton-loading';
import {TabBlock} from '#/corvana-ui/tabs/tab-block';
import {View} from '#/platform/views';
import {CorvanaText} from '../primitives/corvana-text';
import {Layout} from '../primitives/layout';
import {useCvThemeState} from '../theme/theme-provider';

/** Tabs over pages; each inner block gives a `label` and a `pageId`. */
export function TabViewExample(props: ComponentProps<typeof TabBlock>) {
  const {fonts} = useCvThemeState();
  const look = {
    label: {...fonts.bodyParagraph},
    frame: {borderRadius: 10, borderColor: '#cccccc'},
    button: {minHeight: 48, borderRadius: 10},
  };
  return <TabBlock {...props} look={look} />;
}

export const InAppPage = (props: ComponentProps<typeof InlinePage>) => <InlinePage {...props} Frame={Layout} />;

export function SkeletonPlaceholderBlocks() {
  return (
    <View>
      <SkeletonLoading />
      <CorvanaText>SkeletonPlaceholderBlocks</CorvanaText>
    </View>
  );
}
