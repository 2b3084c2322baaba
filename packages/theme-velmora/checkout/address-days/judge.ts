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
  let presses = 0;
  /** The shopper's last word. Without a name any address will do. */
  let word: {name?: string; press: number} = {name: 'Home', press: 0};
  /** Each counts from its press on, once it is saved. Until then an order may go there, or to the address before. */
  const saves = new Map<Place, number>();
  /** How each address reads since it was saved here, and how it did when the app last told of a correction. */
  const saved = new Map<string | undefined, Place>();
  let told = new Map(saved);
  let atPress: {card?: Place; names: (string | undefined)[]; told: typeof told} = {names: [], told};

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
      word = {name: deleted.has(nameOf(place)) ? undefined : nameOf(place), press: ++presses};
    },
    /** In the form flow a correction is no choice. */
    startSave(place: Place, isChoice: boolean) {
      note(`saves ${place}`);
      if (isChoice) saves.set(place, ++presses);
    },
    endSave(place: Place) {
      note(`${place} is saved`);
      saved.set(nameOf(place), place);
      const press = saves.get(place) ?? 0;
      if (press > word.press) word = {name: deleted.has(nameOf(place)) ? undefined : nameOf(place), press};
    },
    /** A correction counts once the app has told of it. */
    hear(message: string) {
      note(`reads "${message}"`);
      if (/^address updated/i.test(message)) told = new Map(saved);
    },
    delete(place: Place) {
      note(`elsewhere ${place} is deleted`);
      deleted.add(nameOf(place));
      if (word.name === nameOf(place)) word = {press: word.press};
    },
    /** Whatever the new cart goes to will do. */
    startCart() {
      note('fills the next cart');
      word = {press: ++presses};
    },

    press(card: Place) {
      note(`presses "Place Order" under ${card}`);
      const later = [...saves].filter(([, press]) => press > word.press).map(([place]) => nameOf(place));
      atPress = {card, names: [word.name, ...later], told};
    },
    order(to: Place) {
      note(`ordered to ${to}`);
      ordered.push(to);
      const {card, names, told} = atPress;
      const corrected = told.get(nameOf(to));
      hold(isSameOrCorrected(to, card), `ordered to ${to}, the card said ${card}`);
      hold(!names[0] || names.includes(nameOf(to)), `ordered to ${to}, chosen was ${names}`);
      hold(!corrected || isSameOrCorrected(to, corrected), `ordered to ${to}, the shopper had saved ${corrected}`);
      lookAtCart();
    },
  };
}

export type Judge = ReturnType<typeof openJudge>;
