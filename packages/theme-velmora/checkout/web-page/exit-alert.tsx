/*
 * Draws the dialog that warns the shopper that going back loses the consultation details. It keeps
 * no state: the owner opens it through `visible` and hears the answer through one of two
 * callbacks. The cross and the modal's own closing both count as staying, so that only the Leave
 * button can give the details up.
 */
import {Icon} from '#/platform/icons';
import {Modal} from '#/platform/overlays';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {MainButton, OutlinedButton} from '../../design/button';
import {color, font, spacing} from '../../design/tokens';

/**
 * Neither answer hides the dialog here, so the owner has to turn `visible` off after both.
 */
export function ExitAlert({visible, onLeave, onStay}: {visible: boolean; onLeave(): void; onStay(): void}) {
  return (
    <Modal visible={visible} onClose={onStay} backdrop={0.5} testID="exit-alert">
      <View style={styles.card}>
        <Text accessibilityRole="header" style={styles.title}>
          Unsaved changes
        </Text>
        <Touchable accessibilityRole="button" accessibilityLabel="Close" hitSlop={12} onPress={onStay} style={styles.close}>
          <Icon name="x" size={20} color={color.drawerTextBody} />
        </Touchable>
        <Text style={styles.text}>Going back will erase your pet's consultation details.</Text>
        <View style={styles.answers}>
          <OutlinedButton title="Leave" onPress={onLeave} style={styles.answer} />
          <MainButton title="Stay" onPress={onStay} style={styles.answer} />
        </View>
      </View>
    </Modal>
  );
}

/**
 * The card stops growing at 360, which 84% reaches on a screen about 429 wide. The title's end
 * margin keeps its text from running under the cross, which is placed absolutely.
 */
const styles = StyleSheet.create({
  card: {
    width: '84%',
    maxWidth: 360,
    gap: spacing.small,
    padding: spacing.semiLg,
    borderRadius: 16,
    backgroundColor: color.white,
  },
  close: {position: 'absolute', top: spacing.md, end: spacing.md},
  title: {marginEnd: spacing.lg, fontFamily: font.family.gotham_bold, fontSize: font.size.lg, color: color.drawerTextHeading},
  text: {fontFamily: font.family.lato_regular, fontSize: font.size.base, color: color.drawerTextBody},
  answers: {flexDirection: 'row', gap: spacing.base, marginTop: spacing.base},
  answer: {flex: 1, minHeight: 44},
});
