import type {ReactNode} from 'react';
import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {ErrorView} from '#/corvana-screens/core-blocks/errors/error-layout';
import {RefreshControl, ScrollView, Spinner, StyleSheet, View} from '#/platform/views';
import {spacing} from '../../design/tokens';
import {ink, look} from './look';

export const Loading = () => (
  <View style={[look.fill, look.middle]}>
    <Spinner size="large" color={ink.orange} />
  </View>
);

/** Stands in the place of what could not be read. */
export const NotLoaded = ({onRetry}: {onRetry(): void}) => (
  <View style={styles.missing}>
    <ErrorView errorText={SOMETHING_WENT_WRONG} onErrorRetry={onRetry} />
  </View>
);

/** A page that loads again shows `Loading` in its place, so its own sign never has to turn. */
export const Refreshable = ({onRefresh, children}: {onRefresh(): void; children: ReactNode}) => (
  <ScrollView
    showsVerticalScrollIndicator={false}
    style={look.ground}
    refreshControl={<RefreshControl refreshing={false} onRefresh={onRefresh} />}
  >
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  // Also stands below other content, where a box that only fills would have no height on phones.
  missing: {flexGrow: 1, paddingBottom: spacing.md, backgroundColor: ink.ground},
});
