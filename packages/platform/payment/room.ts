import {Platform} from 'react-native';
import {rootLayer, takeTurn} from '#/platform/overlays/layers';

/**
 * An iPhone's checkout stands over the app itself: a sheet below it would take it away, with no answer, or stay unseen. True when
 * there is none. Otherwise the answer comes once they have gone, and by then the shopper can have changed anything.
 */
export async function isRoomForPayment(): Promise<boolean> {
  if (Platform.OS !== 'ios') return true;
  let hasTurn = false;
  let start = () => {};
  const turn = new Promise<void>((resolve) => {
    start = resolve;
  });
  const endTurn = takeTurn(rootLayer, () => {
    hasTurn = true;
    start();
  });
  const isAtOnce = hasTurn;
  await turn;
  endTurn();
  return isAtOnce;
}
