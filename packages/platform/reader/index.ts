/** The phone's screen reader: VoiceOver or TalkBack. */
import {AccessibilityInfo, Platform} from 'react-native';
import {create} from 'zustand';

/**
 * Has an iPhone say these words once it has ended what it says. Android and browsers do so by themselves, for views with a role
 * or a live region that asks for it.
 */
export function readOut(words: string): void {
  if (Platform.OS !== 'ios' || !words.trim()) return;
  // The control that was pressed often gives way to another, which would be read in the middle of a message.
  AccessibilityInfo.announceForAccessibilityWithOptions(words, {queue: true, priority: 'high'});
}

const useReader = create<{isOn: boolean}>((set) => {
  const note = (isOn: boolean) => set({isOn});
  AccessibilityInfo.addEventListener('screenReaderChanged', note);
  AccessibilityInfo.isScreenReaderEnabled().then(note, (error) => console.warn('The screen reader did not answer', error));
  return {isOn: false};
});

/** For what moves or ends by itself: whoever listens needs longer, and cannot swipe. */
export const useScreenReader = (): boolean => useReader(({isOn}) => isOn);
