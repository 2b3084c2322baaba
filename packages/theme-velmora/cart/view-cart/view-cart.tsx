import {memo, useEffect, useEffectEvent, useState} from 'react';
import {renewCart} from '#/commerce/cart/reread';
import {cartToldAt} from '#/commerce/cart/stored-cart';
import {useLocalCart} from '#/commerce/cart-page/local-cart';
import type {LegacyCart} from '#/commerce/types';
import {isExactlyOne} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {useRoomAtEnd, useSetRoomAtEnd} from '#/corvana-screens/page/room-at-end';
import {useIsFocused, useWhileFocused} from '#/platform/navigation';
import {useMessagesAbove} from '#/platform/overlays';
import {isOutdated, useRenewal} from '#/platform/query/use-renewal';
import {useTimer} from '#/platform/time';
import {StyleSheet, Touchable} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {useAttempt} from '../../checkout/attempt/state';
import {useTarget} from '../../design/campaign-target';
import {useIsTileAwaited} from '../../orders/tile/awaited';
import {BlockByName} from '../../recommendations/block-by-name';
import {PageName} from '../../recommendations/one-rupee-state';
import {getSettings} from '../../settings/settings';
import {cartFigures, linesOf} from '../figures';
import {ViewCartPopover} from './popover';

const SHOW_DELAY = 1000;
/** The sheet that shows the bar gets so long to begin closing. */
const OPEN_DELAY = 50;

const ONE_RUPEE_ATTRIBUTES = {pageName: PageName.ProductList};

type ViewCartProps = Pick<BlockViewProps, 'onAction'> & {handleClosePostATC?(): void};

/** Products that have a thumbnail keep their place; a fourth gets one when an earlier one leaves. */
export function nextThumbnails(shown: string[], cart: LegacyCart | null): string[] {
  const present = linesOf(cart).flatMap(({variant}) => variant?.image?.url || []);
  return [...new Set([...shown.filter((url) => present.includes(url)), ...present])].slice(0, 3);
}

function useThumbnails(cart: LegacyCart | null): string[] {
  const [shown, setShown] = useState<string[]>([]);
  const next = nextThumbnails(shown, cart);
  if (next.join() !== shown.join()) setShown(next);
  return shown;
}

/** Prices change overnight, also while the app is closed. */
function useStoredCartRenewal(): void {
  const [isOld] = useState(() => isOutdated(cartToldAt()));
  useRenewal(() => renewCart(() => useAttempt.getState().isRunning), isOld);
}

const openCart = () => handleAction({action: 'OPEN_CART'}).catch((error) => console.error('The cart did not open:', error));

const Bar = memo(function Bar({cart, onAction, handleClosePostATC}: ViewCartProps & {cart: LegacyCart | null}) {
  useStoredCartRenewal();
  const {quantity, lineTotal, cartDiscount} = cartFigures(cart);
  const imageUrls = useThumbnails(cart);
  const after = useTimer();
  const [isShown, setIsShown] = useState(false);
  const hasItems = quantity > 0;
  const isTileAwaited = useIsTileAwaited();
  useEffect(() => void after(SHOW_DELAY, () => setIsShown(hasItems)), [after, hasItems]);

  // In a sheet it stands beside what scrolls.
  const setRoom = useSetRoomAtEnd();
  const room = useRoomAtEnd();
  useMessagesAbove(handleClosePostATC ? 0 : room);
  function leaveRoom(height: number): void {
    if (!handleClosePostATC) setRoom(height);
  }
  const leaveNone = useEffectEvent(() => leaveRoom(0));
  useEffect(() => (hasItems ? () => leaveNone() : undefined), [hasItems]);

  const report = () => trackBoth('view_cart_click', {cart_count: quantity});

  function onBar() {
    appStorageApi().setState({source: 'Floating View Cart'});
    report();
    void openCart();
  }

  function onLink() {
    report();
    handleClosePostATC?.();
    // Outlives the bar, which goes with the sheet.
    setTimeout(openCart, OPEN_DELAY);
  }

  return (
    <Touchable
      {...useTarget('cart', 'view-cart-popover')}
      accessible={false}
      focusable={false}
      activeOpacity={1}
      onPress={onBar}
      style={styles.area}
    >
      {isShown && !isTileAwaited && (
        <ViewCartPopover
          cart={cart}
          itemsInCart={quantity}
          totalAmount={lineTotal - cartDiscount}
          imageUrls={imageUrls}
          oneRupeeStrip={
            <BlockByName
              name="theme-velmora/one-rupee-store"
              attributes={ONE_RUPEE_ATTRIBUTES}
              isOnViewCart
              onAction={onAction}
            />
          }
          onViewCart={onLink}
          onReach={leaveRoom}
        />
      )}
    </Touchable>
  );
});

/** The bar that follows the shopper while the cart holds something. It takes no room: it floats above its place. */
export function ViewCart({onAction, handleClosePostATC}: ViewCartProps) {
  const {cart} = useLocalCart();
  const shown = useWhileFocused(cart);
  const isInFront = useIsFocused();
  // An emptied cart takes the bar from covered pages at once: seen again, they would show it with ₹0 on its way out.
  const isGone = !isInFront && linesOf(cart).length === 0;
  if (isGone || !isExactlyOne(getSettings().isViewCartShown)) return null;
  return <Bar cart={shown} onAction={onAction} handleClosePostATC={handleClosePostATC} />;
}

const styles = StyleSheet.create({area: {zIndex: 100}});
