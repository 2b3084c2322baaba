/*
 * Shows a block's inner blocks in a sheet that slides over the page, under a title, a subtitle and
 * a closing cross. BottomSheet owns the open state; DefaultModalContent wraps the blocks as a
 * small page and hands it to the BlocksView it was given. Without a BlocksView the sheet shows its
 * head alone.
 */
import {useMemo, useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {HasOwnGround} from '#/corvana-screens/styles/block-colors';
import {AppModal} from '#/corvana-ui/controls/app-modal';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../corvana-ui/theme/tokens';
import {Button} from '../buttons/button';
import {CorvanaText} from '../primitives/corvana-text';
import {CloseButton} from './titled-sheet';

export interface BottomSheetProps extends Partial<BlockViewProps<{title?: string; subTitle?: string}>> {
  /** What the inner blocks read. */
  data?: unknown;
  /** Called by the cross, in place of closing. */
  onPress?(): void;
}

/** Inner blocks in a sheet that is open from the start, and a button that opens it again. */
export function BottomSheet({onPress, ...props}: BottomSheetProps) {
  const [isOpen, setOpen] = useState(true);
  const close = () => setOpen(false);
  // A caller's onPress takes over the cross only, so the sheet then stays open after that press
  // unless the caller removes it. AppModal's own onClose still closes it.
  return (
    <>
      <Button small onPress={() => setOpen(true)}>
        Open modal
      </Button>
      <AppModal place="bottom" testID="modal" visible={isOpen} onClose={close} outMs={0} style={styles.sheet}>
        <DefaultModalContent {...props} onPress={onPress ?? close} />
      </AppModal>
    </>
  );
}

/** The sheet scrolls, so its blocks need no list of their own. */
const IN_PLACE = {renderType: 'normal'};

function DefaultModalContent({attributes, innerBlocks: blocks, BlocksView, data, onPress, ...props}: BottomSheetProps) {
  // Keeps the same page object while the blocks are unchanged, so a redraw of the sheet does not
  // look like a new page to BlocksView.
  const page = useMemo(() => ({blocks, attributes: IN_PLACE}), [blocks]);
  return (
    <HasOwnGround value>
      <View style={styles.head}>
        <View style={styles.titles}>
          <CorvanaText category="actionTitle" status="dark" accessibilityRole="header">
            {attributes?.title}
          </CorvanaText>
          <CorvanaText category="highlighter1" status="grey" hideText={!attributes?.subTitle}>
            {attributes?.subTitle}
          </CorvanaText>
        </View>
        <CloseButton onPress={onPress} />
      </View>
      <ScrollView keyboardShouldPersistTaps="handled">
        {BlocksView ? <BlocksView {...props} inAppPage={page} customBlockData={data} /> : null}
      </ScrollView>
    </HasOwnGround>
  );
}

/**
 * `titles` may shrink, so a long title wraps and does not push the cross out of the row.
 */
const styles = StyleSheet.create({
  sheet: {backgroundColor: color.white},
  head: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: spacing.base},
  titles: {flexShrink: 1},
});
