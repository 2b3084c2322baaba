import {useEffect, useRef} from 'react';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {appState, onAppState} from '#/platform/app';
import {Image} from '#/platform/images';
import {StyleSheet} from '#/platform/views';
import {useAttempt} from '../attempt/state';
import guest from './steps-guest.svg';
import signedIn from './steps-signed-in.svg';

const STALE_AFTER = 300_000;

async function reopenCart(onAction: OnAction): Promise<void> {
  await onAction({action: 'GO_TO_HOME'});
  await onAction({action: 'OPEN_INAPP_PAGE', pageId: 'cartPageCheckout', params: {title: 'Cart'}});
}

/** How far the shopper has come on the way to an order. After a long time in the background it also opens the cart anew. */
export function CartRunnerGif({onAction}: BlockViewProps) {
  const {isLoggedin} = useUser();
  const latest = useRef(onAction);
  latest.current = onAction;

  useEffect(() => {
    let before = appState();
    let leftAt: number | undefined;
    return onAppState((state) => {
      const isStale = state === 'active' && before !== 'active' && leftAt !== undefined && Date.now() - leftAt > STALE_AFTER;
      leftAt = state === 'active' ? undefined : Date.now();
      before = state;
      // Whoever comes back from their bank's app is on the way to the order's page.
      if (!isStale || useAttempt.getState().isRunning) return;
      reopenCart(latest.current).catch((error) => console.error('The cart did not open again:', error));
    });
  }, []);

  const label = isLoggedin ? 'Next step: payment' : 'Next step: log in';
  return <Image source={isLoggedin ? signedIn : guest} fit="contain" accessibilityLabel={label} style={styles.picture} />;
}

const styles = StyleSheet.create({
  picture: {width: '100%', height: 80},
});
