/** What the pages of cancelling and returning add to the look of the order pages. */
import {StyleSheet} from '#/platform/views';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {ink} from '../../orders/parts/look';

/**
 * The border of `box` below, and of the stepper and the comment box in the files beside this one,
 * which import it.
 */
export const FRAME = '#E0E0E0';

/**
 * `top` and `beside` are both rows: `top` keeps its children at the upper edge, `beside` centres
 * them. `facts` takes the width that its row leaves over, so long text wraps there.
 */
export const form = StyleSheet.create({
  section: {gap: spacing.base, padding: spacing.md},
  box: {gap: spacing.base, padding: spacing.md, borderWidth: 1, borderColor: FRAME, borderRadius: 12},
  band: {height: 8, backgroundColor: ink.ground},
  top: {flexDirection: 'row', alignItems: 'flex-start', gap: spacing.base},
  beside: {flexDirection: 'row', alignItems: 'center', gap: spacing.base},
  facts: {flex: 1, gap: spacing.mini},
  paragraph: {...face('book', 'small', ink.quiet), lineHeight: 19},
  sentence: {...face('book', 'base'), lineHeight: 20},
  success: {...face('bold', 'lg', color.rescheduleSuccessText), textAlign: 'center'},
  smallLink: face('bold', 'small', ink.link),
});
