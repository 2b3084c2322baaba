import type {ReactNode} from 'react';
import {StyleSheet, Text, View} from '#/platform/views';
import {handleAction} from '../actions/handle-action';
import {AppTouchable} from '../primitives/app-touchable';
import {t} from '../texts/translations';

interface SampleModalProps {
  closeButton?: boolean;
  /** A card in the middle of the screen in place of a sheet at its bottom. */
  centered?: boolean;
  children?: ReactNode;
}

const goBack = () => handleAction({action: 'GO_BACK'});

/** Frames a page that lies over the one from which it was opened. */
export function SampleModal({closeButton = true, centered = false, children}: SampleModalProps) {
  const hasButton = closeButton !== false;
  return (
    <View style={[styles.screen, centered && styles.middle]}>
      <AppTouchable
        disableTouch
        clientId="modal-backdrop"
        accessibilityLabel={t('Close')}
        accessible={!hasButton}
        focusable={!hasButton}
        onPress={goBack}
        style={[StyleSheet.absoluteFill, styles.backdrop]}
      />
      <View style={[styles.box, centered ? styles.card : styles.sheet]}>
        {children}
        {hasButton && (
          <AppTouchable clientId="modal-close" accessibilityLabel={t('Close')} onPress={goBack} hitSlop={8} style={styles.close}>
            <Text style={styles.cross}>X</Text>
          </AppTouchable>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, justifyContent: 'flex-end'},
  middle: {justifyContent: 'center'},
  backdrop: {backgroundColor: '#0000000b'},
  // Pages fill what they are given, so the box has a height of its own.
  box: {overflow: 'hidden'},
  card: {height: '70%', marginHorizontal: 20, borderRadius: 18, backgroundColor: '#ffffff'},
  sheet: {height: '85%', borderTopStartRadius: 18, borderTopEndRadius: 18, backgroundColor: '#f1f2f4'},
  close: {
    position: 'absolute',
    top: 14,
    end: 14,
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#e3e5e9',
  },
  cross: {fontSize: 13, fontWeight: '600', color: '#1B1B1B'},
});
