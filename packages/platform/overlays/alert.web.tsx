/*
 * Keeps questions in a store outside React, so that showAlert can be called from anywhere, and
 * draws the first in a modal. An answer marks it as closing and calls its button; only when the
 * modal is hidden does the queue move on. Nothing is seen unless Alerts is mounted.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {create} from 'zustand';
import {Text} from '../views';
import {Modal} from './modal';
import type {AlertButton, AlertOptions} from './types';

interface Question {
  title: string;
  message?: string;
  /**
   * Never empty: showAlert puts a lone OK here, or nothing could close an alert that is not
   * cancelable.
   */
  buttons: AlertButton[];
  cancelable: boolean;
}

/** The first one is shown, the others wait. */
const useQuestions = create<{waiting: Question[]; closing: boolean}>(() => ({waiting: [], closing: false}));

export function showAlert(title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions): void {
  const question = {
    title,
    message,
    buttons: buttons?.length ? buttons : [{text: 'OK'}],
    cancelable: Boolean(options?.cancelable),
  };
  useQuestions.setState(({waiting}) => ({waiting: [...waiting, question]}));
}

/**
 * Both fields change in one update: with the queue moved first the next question would be drawn
 * hidden, with closing cleared first the answered one would come back.
 */
const next = () => useQuestions.setState(({waiting}) => ({waiting: waiting.slice(1), closing: false}));

function answer(button?: AlertButton): void {
  // An answer that comes while the modal is on its way out is dropped, so onPress runs at most
  // once for each question.
  if (useQuestions.getState().closing) return;
  useQuestions.setState({closing: true});
  button?.onPress?.();
}

/** The browser's stand-in for the system's alerts. */
export function Alerts() {
  const {waiting, closing} = useQuestions();
  const question = waiting[0];
  if (!question) return null;
  const {title, message, buttons, cancelable} = question;
  const dismiss = () => {
    // A cancel button counts as pressed; a cancelable question without one closes and calls
    // nothing; with neither, it stays.
    const cancel = buttons.find(({style}) => style === 'cancel');
    if (cancelable || cancel) answer(cancel);
  };
  return (
    <Modal visible={!closing} onClose={dismiss} closeOnBackdrop={cancelable} onHidden={next} inMs={120} outMs={100}>
      <View accessibilityRole="alert" style={styles.card}>
        <Text style={styles.title}>{title}</Text>
        {message ? <Text style={styles.message}>{message}</Text> : null}
        <View style={[styles.buttons, buttons.length > 2 && styles.column]}>
          {buttons.map((button, index) => (
            <Pressable key={index} accessibilityRole="button" style={styles.button} onPress={() => answer(button)}>
              <Text style={[styles.label, styles[button.style ?? 'default']]}>{button.text}</Text>
            </Pressable>
          ))}
        </View>
      </View>
    </Modal>
  );
}

/**
 * The row's marginEnd of -12 takes back the last button's padding of 12, so its label ends at the
 * card's own padding of 24.
 */
const styles = StyleSheet.create({
  card: {
    width: 300,
    maxWidth: '90%',
    paddingTop: 24,
    paddingHorizontal: 24,
    paddingBottom: 12,
    borderRadius: 16,
    backgroundColor: '#FFF',
  },
  title: {fontSize: 17, lineHeight: 24, fontWeight: '600', color: '#1B1D21'},
  message: {marginTop: 8, fontSize: 14, lineHeight: 20, color: '#5A5F66'},
  buttons: {flexDirection: 'row', justifyContent: 'flex-end', gap: 8, marginTop: 16, marginEnd: -12},
  column: {flexDirection: 'column', alignItems: 'flex-end'},
  button: {paddingVertical: 10, paddingHorizontal: 12},
  label: {fontSize: 15, fontWeight: '600'},
  default: {color: '#1A5FD0'},
  cancel: {color: '#5A5F66'},
  destructive: {color: '#C62828'},
});
