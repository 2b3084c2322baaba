/*
 * Shows a note about the vet's call for four seconds, fades it out over four more and then renders
 * nothing. The phase drives both the opacity and the removal, and taps pass through the note to
 * the page below.
 */
import {useEffect, useState} from 'react';
import {useTimer} from '#/platform/time';
import {Blur, StyleSheet, Text} from '#/platform/views';
import {Glide} from '../../design/glide';
import {color, font, spacing} from '../../design/tokens';

const STANDS_FOR = 4000;
const FADES_FOR = 4000;

/** Floats above the page for a while once a prescription diet is in the cart. */
export function PharmacyNote() {
  const [phase, setPhase] = useState<'shown' | 'fading' | 'gone'>('shown');
  const after = useTimer();
  useEffect(() => {
    after(STANDS_FOR, () => setPhase('fading'));
    // Both timers start together, so this one has to count the standing time as well: 4000 + 4000
    // = 8000 ms, just when the fade has ended.
    after(STANDS_FOR + FADES_FOR, () => setPhase('gone'));
  }, [after]);
  if (phase === 'gone') return null;
  return (
    <Glide to={{opacity: [phase === 'shown' ? 1 : 0, FADES_FOR]}} pointerEvents="none" style={styles.place}>
      <Blur amount={20} style={styles.pill}>
        <Text accessibilityRole="alert" style={styles.text}>
          Velmora vet will call you for verification.
        </Text>
      </Blur>
    </Glide>
  );
}

const styles = StyleSheet.create({
  place: {position: 'absolute', bottom: 220, left: 0, right: 0, alignItems: 'center'},
  pill: {borderRadius: 20, overflow: 'hidden'},
  text: {
    paddingHorizontal: spacing.md,
    paddingVertical: 10,
    fontFamily: font.family.lato_medium,
    fontSize: font.size.small,
    color: color.white,
    backgroundColor: '#284063',
  },
});
