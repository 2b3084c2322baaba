/**
 * For the tests: an order goes to the address that the card shows at the press, or to its correction, and that is the one that
 * the shopper has named last.
 */
import type {Shop} from '#/../local-shop/shop';
import {findCart} from '#/../local-shop/storefront/carts';
import {getCart} from '#/commerce/cart/stored-cart';
import {isMapFlow} from '../../addresses/flow';
import {isSameOrCorrected, nameOf, type Place, placeIn} from './places';

export function openJudge(shop: Shop) {
  /** What has happened, in the order of time: it explains a seed that fails. */
  const story: string[] = [];
  const faults: string[] = [];
  const ordered: Place[] = [];
  const start = Date.now();
  const deleted = new Set<string | undefined>();
  /**
   * The shopper's last word. Without a name any address will do. A new address that is being saved since counts once it is saved,
   * and until then an order may go to either.
   */
  let word: {name?: string; save?: string} = {name: 'Home'};
  let atPress: typeof word & {card?: Place} = {};

  const note = (text: string) => void story.push(`${((Date.now() - start) / 1000).toFixed(2)} s  ${text}`);

  function hold(isRight: boolean, fault: string): void {
    if (isRight) return;
    note(`FAULT: ${fault}`);
    faults.push(fault);
  }

  /** In the form flow the store itself can be asked where the cart goes, also while it is being paid. */
  function lookAtCart(): void {
    if (isMapFlow()) return;
    const to = placeIn(findCart(shop.context(), getCart()?.id ?? '')?.address?.address1);
    hold(to === ordered.at(-1), `ordered to ${ordered.at(-1)}, the store's cart goes to ${to}`);
  }

  return {
    story,
    faults,
    ordered,
    note,
    hold,
    lookAtCart,

    choose(place: Place) {
      note(`chooses ${place}`);
      word = deleted.has(nameOf(place)) ? {} : {name: nameOf(place)};
    },
    startSave(name: string) {
      note(`saves ${name}`);
      word = {...word, save: name};
    },
    endSave(name: string | undefined) {
      note(`${name} is saved`);
      if (name && name === word.save) word = deleted.has(name) ? {} : {name};
    },
    delete(place: Place) {
      note(`elsewhere ${place} is deleted`);
      deleted.add(nameOf(place));
      if (word.name === nameOf(place)) word = {save: word.save};
    },
    /** Whatever the new cart goes to will do. */
    startCart() {
      note('fills the next cart');
      word = {};
    },

    press(card: Place) {
      note(`presses "Place Order" under ${card}`);
      atPress = {...word, card};
    },
    order(to: Place) {
      note(`ordered to ${to}`);
      ordered.push(to);
      const {card, name, save} = atPress;
      hold(isSameOrCorrected(to, card), `ordered to ${to}, the card said ${card}`);
      hold(!name || [name, save].includes(nameOf(to)), `ordered to ${to}, chosen was ${name}`);
      lookAtCart();
    },
  };
}

export type Judge = ReturnType<typeof openJudge>;
