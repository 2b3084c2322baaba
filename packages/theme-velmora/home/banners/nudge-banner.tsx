import type {BlockViewProps} from '#/corvana-core/types';
import {engagement} from '#/platform/engagement';
import {View} from '#/platform/views';

type Attributes = {label?: string; pageName?: string; height?: string | number};

/** Room for a campaign of the engagement SDK. A slot without names gets some that no campaign has. */
export function NudgeBannerBlock({attributes}: BlockViewProps<Attributes>) {
  const {label = String(Math.random()), pageName = `page-name-${Math.random()}`, height = '0'} = attributes;
  return (
    <View style={{width: '100%', height: Number.parseFloat(String(height)) || 0, overflow: 'hidden'}}>
      <engagement.Widget label={label} page={pageName} style={{}} />
    </View>
  );
}
