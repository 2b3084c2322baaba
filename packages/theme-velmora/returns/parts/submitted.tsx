/*
 * Shows that a return was submitted: a tick that turns into place, the sentence below it, then
 * whatever the page passes as children. The sentence is a header and a polite live region, so
 * screen readers can announce it without interrupting.
 */
import type {ReactNode} from 'react';
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import {Glide} from '../../design/glide';
import successPicture from '../../design/pictures/signs/success.svg';
import {spacing} from '../../design/tokens';
import {look} from '../../orders/parts/look';
import {form} from './look';

/** A tick that swings in once. */
export const SUBMITTED = 'Return request submitted';

/**
 * Starts transparent and turned by -120, ends opaque and upright. The outer view has the picture's
 * size.
 */
const ReturnDone = () => (
  <View style={styles.tick}>
    <Glide from={{opacity: 0, rotate: -120}} to={{opacity: [1, 400], rotate: [0, 600]}}>
      <Image source={successPicture} fit="contain" style={styles.tick} />
    </Glide>
  </View>
);

/** The good news at the end of both return flows. */
export const Submitted = ({children}: {children?: ReactNode}) => (
  <View style={[look.middle, styles.news]}>
    <ReturnDone />
    <Text accessibilityRole="header" aria-live="polite" style={form.success}>
      {SUBMITTED}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  news: {gap: spacing.base, paddingVertical: spacing.lg},
  tick: {width: 60, height: 60},
});
