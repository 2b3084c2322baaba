import type {ComponentType} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {Missing} from '#/corvana-screens/blocks/later-views';
import {laterView} from '#/platform/later';
import {Spinner, View} from '#/platform/views';
import {colors} from '../colors';

export const Waiting = () => (
  <View style={{flexGrow: 1, justifyContent: 'center', padding: 48}}>
    <Spinner size="large" color={colors.accent} />
  </View>
);

/** A block that stands on forms or motion, which the first screen does not wait for. */
export const laterScreen = (load: () => Promise<{default: ComponentType<BlockViewProps>}>) =>
  laterView(load, {standIn: Waiting, missing: Missing});
