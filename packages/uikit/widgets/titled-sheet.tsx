/*
 * Draws a sheet from the bottom edge, with a head that stays in place while the content scrolls
 * below it. It holds no state: the cross and the modal both call the caller's onClose, and the
 * sheet goes when the caller changes visible.
 */
import type {ReactNode} from 'react';
import {HasOwnGround} from '#/corvana-screens/styles/block-colors';
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppModal, type AppModalProps} from '#/corvana-ui/controls/app-modal';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../corvana-ui/theme/tokens';
import {Button} from '../buttons/button';
import {arrange} from '../primitives/arrange';
import {CorvanaText} from '../primitives/corvana-text';
import {glyph} from '../primitives/glyph';

/**
 * Made once, outside the components, so that a new drawing does not make another.
 */
const Cross = glyph('x', {size: 18});

export function CloseButton({status = 'white', onPress}: {status?: string; onPress?(): unknown}) {
  const {t} = useTexts();
  // The button shows only the cross, so the translated label is its one name for screen readers
  // and for tests that look for 'Close'.
  return <Button small status={status} accessoryLeft={Cross} accessibilityLabel={t('Close')} onPress={onPress} />;
}

interface TitledSheetProps extends Pick<AppModalProps, 'visible' | 'onClose' | 'outMs'> {
  title: string;
  children?: ReactNode;
}

/** A white sheet under its title and a cross. The caller says whether it shows. */
export function TitledSheet({title, children, ...modal}: TitledSheetProps) {
  // The style comes after the spread, so the caller cannot replace it. Taps count as handled in
  // the scroll view, so a button in it works at once while the keyboard is open.
  return (
    <AppModal place="bottom" testID="modal" {...modal} style={styles.sheet}>
      <HasOwnGround value>
        <View style={[arrange.spread, arrange.padded]}>
          <CorvanaText category="actionTitle" accessibilityRole="header" style={arrange.shrink}>
            {title}
          </CorvanaText>
          <CloseButton onPress={modal.onClose} />
        </View>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.body}>
          {children}
        </ScrollView>
      </HasOwnGround>
    </AppModal>
  );
}

/**
 * The styles are made when the module loads, where no hook can run, so their colours and spaces
 * come from the tokens instead of the theme state.
 */
const styles = StyleSheet.create({
  sheet: {backgroundColor: color.white, borderTopLeftRadius: spacing.md, borderTopRightRadius: spacing.md},
  body: {paddingHorizontal: spacing.base, paddingBottom: spacing.md},
});
