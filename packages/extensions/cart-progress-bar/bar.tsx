/*
 * Draws how far the page's cart has come, either towards one target or along several checkpoints.
 * CartProgressBar reads the settings and picks the view. Each view gathers the cart's figures,
 * lets the cart-progress-amount filter replace the amount, and leaves percentages and texts to the
 * functions in progress. Both views draw their bar through Track, which reads the shared settings
 * by itself. With empty settings nothing is drawn.
 */
import {cartAmounts} from '#/commerce/cart/amounts';
import {usePageCart} from '#/commerce/cart-page/page-cart';
import {amountRules} from '#/commerce/cart-page/shown-amounts';
import {useCart} from '#/commerce/cart-page/use-cart';
import {useMoneyFormat} from '#/commerce/money/price';
import type {ShopifyCart} from '#/commerce/types';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {isEmpty} from '#/corvana-core/settings/readings';
import {useTexts} from '#/corvana-screens/texts/translations';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Icon} from '#/platform/icons';
import {type StyleProp, StyleSheet, View, type ViewStyle} from '#/platform/views';
import {stepProgress, targetProgress} from './progress';
import {getSettings} from './settings';

/**
 * Colours the fill, and also the reached state as long as progressSuccessFill is not set.
 */
const FILL = '#007AFF';

/** How far the page's cart is from what the shop rewards. */
export function CartProgressBar() {
  // Called for its effect alone, as the result is dropped. It stands before the early return
  // because a hook has to run on every draw.
  useMoneyFormat();
  const settings = getSettings();
  if (isEmpty(settings)) return null;
  return settings.enableMultipleCondition ? <MultiPointBar /> : <SingleTargetBar />;
}

/**
 * The width takes percent as it comes, while the value for screen readers is rounded and capped at
 * 100. A percent above 100 is possible along several steps; the track's hidden overflow then cuts
 * the fill off. The caller's fillStyle comes last and so wins over the fill style from the
 * settings.
 */
function Track({percent, height, fillStyle}: {percent: number; height: number; fillStyle?: StyleProp<ViewStyle>}) {
  const {progressBarBackgroundStyle, progressBarFillStyle} = getSettings();
  const {t} = useTexts();
  return (
    <View
      accessibilityRole="progressbar"
      accessibilityLabel={t('Cart progress')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.min(Math.round(percent), 100)}
      style={[styles.track, {height, backgroundColor: useSurface().line()}, progressBarBackgroundStyle]}
    >
      <View style={[styles.fill, {width: `${percent}%`}, progressBarFillStyle, fillStyle]} />
    </View>
  );
}

/** Shops reward what their fees are reckoned from: a theme whose fees do not follow the cart's total tells the amount. */
const rewardedAmount = (cart: Partial<ShopifyCart>, total: number): number => applyFilters('cart-progress-amount', total, {cart});

/**
 * The filtered amount replaces cartSubTotalAmount and leaves cartTotalPrice as it was. It
 * therefore moves this bar only when useCartSubTotal is set and the condition does not count
 * items.
 */
function SingleTargetBar() {
  const settings = getSettings();
  const {ground, ink} = useSurface();
  const pageCart = usePageCart();
  const cart = useCart();
  const cartSubTotalAmount = rewardedAmount(pageCart, cart.cartSubTotalAmount);
  const progress = targetProgress(settings, {...cart, cartSubTotalAmount});
  // A target that is not a number removes the whole panel, title included.
  if (!progress) return null;
  const {isReached, title, target, percent} = progress;
  // Shared by the fill and the round check badge, so that both change colour together. The styles
  // from the settings follow it in each list and can override it.
  const reached = {backgroundColor: settings.progressSuccessFill || FILL};
  return (
    <View testID="cart-progress-bar" style={[styles.panel, {backgroundColor: ground}, settings.ContainerStyle]}>
      <View style={styles.row}>
        <View style={styles.title}>
          <ThemeText html htmlColor={ink()}>
            {title}
          </ThemeText>
        </View>
        <ThemeText fontFamily="bold" color={ink()}>
          {target}
        </ThemeText>
      </View>
      <View style={styles.row}>
        <Track percent={percent} height={8} fillStyle={isReached && [reached, settings.progressBarFillSuccessStyle]} />
        {isReached ? (
          <View style={[styles.check, reached, settings.checkIconBackgroundStyle]}>
            <Icon name="check" size={10} color={settings.iconColor || '#fff'} />
          </View>
        ) : null}
      </View>
    </View>
  );
}

function MultiPointBar() {
  const settings = getSettings();
  const {ground, ink} = useSurface();
  const cart = usePageCart();
  // A missing total or quantity counts as 0, so that the steps are compared with real numbers.
  const amount = rewardedAmount(cart, cartAmounts(cart, amountRules()).total || 0);
  const measures = {amount, totalQuantity: cart.totalQuantity ?? 0};
  const {checkpoints, headerMessage, completedPercentage} = stepProgress(settings, measures);
  if (checkpoints.length === 0) return null;
  // Keyed by the status that stepProgress gives each checkpoint, so a new status needs an entry
  // here too. The icon's colour can be set, whereas the label's colour is changed through its text
  // style, which is applied after it.
  const looks = {
    completed: {
      icon: 'check-decagram',
      color: settings.checkIconColor || 'green',
      ink: 'green',
      style: settings.checkpointTextCompletedStyle,
    },
    'not-completed': {
      icon: 'decagram',
      color: settings.checkIconColorDefault || '#ccc',
      ink: ink(),
      style: settings.checkpointTextStyle,
    },
  };
  return (
    <View testID="cart-progress-bar" style={[styles.panel, {backgroundColor: ground}, settings.ContainerStyle]}>
      <ThemeText html htmlColor={ink()}>
        {headerMessage}
      </ThemeText>
      <View style={styles.row}>
        <Track percent={completedPercentage} height={12} />
      </View>
      <View style={styles.markers}>
        <View style={styles.start} />
        {checkpoints.map(({status, title}, place) => (
          <View key={place} style={styles.marker}>
            <Icon name={looks[status].icon} size={20} color={looks[status].color} />
            <ThemeText size="sm" color={looks[status].ink} style={[styles.label, looks[status].style]}>
              {title}
            </ThemeText>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * The empty start box takes the left end of the markers' row. With space-between, even the first
 * marker then stands away from zero, and the last one ends at the right edge, where the fill
 * arrives at 100 percent.
 */
const styles = StyleSheet.create({
  panel: {padding: 14, gap: 6},
  row: {flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 20},
  title: {flex: 1},
  track: {flex: 1, borderRadius: 6, overflow: 'hidden'},
  fill: {height: '100%', borderRadius: 6, backgroundColor: FILL},
  check: {width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center'},
  markers: {flexDirection: 'row', justifyContent: 'space-between'},
  start: {width: 32},
  marker: {flexShrink: 1, width: 80, alignItems: 'center', gap: 2},
  label: {textAlign: 'center'},
});
