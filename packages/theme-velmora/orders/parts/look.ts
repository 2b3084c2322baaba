/** What the order pages share of their looks. */
import {StyleSheet} from '#/platform/views';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {OrderStatusColors} from '../model/colors';

/**
 * `line`, `ground` and `green` are written out here; the others follow the design tokens or the
 * order status colours and change along with them.
 */
export const ink = {
  text: color.drawerTextHeading,
  quiet: OrderStatusColors.Gray_600,
  faint: color.grey4,
  line: '#E8E9EB',
  ground: '#F4F5F7',
  orange: color.dark_orange,
  link: color.orange_text,
  green: '#01B23D',
  red: OrderStatusColors.Red,
};

/**
 * `card` hides what overflows, so its children are cut to the rounded corners. `text` and `strong`
 * differ only in weight, which lets a bold amount stand inside a sentence without a jump in size.
 */
export const look = StyleSheet.create({
  fill: {flex: 1},
  middle: {alignItems: 'center', justifyContent: 'center'},
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.small},
  ground: {flex: 1, backgroundColor: ink.ground},
  cards: {gap: spacing.base, padding: spacing.base},
  card: {overflow: 'hidden', borderWidth: 1, borderColor: ink.line, borderRadius: 16, backgroundColor: color.white},
  inside: {gap: spacing.base, padding: spacing.md},
  divider: {height: 1, backgroundColor: ink.line},
  heading: face('bold', 'md'),
  strong: face('bold', 'base'),
  text: face('book', 'base'),
  small: face('book', 'mini', ink.quiet),
  link: face('bold', 'base', ink.link),
  centred: {textAlign: 'center'},
});
