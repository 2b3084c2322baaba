/**
 * Composes a nested table of plain style objects, keyed by class name, from a few shared
 * constants, so that a change to a constant reaches the entries built on it. Nothing here applies
 * a style: the table has no effect until something reads `customStyles.styles`.
 */
const INK = '#1A2034';
/**
 * Some entries hold this very object and others spread it, so treat it as frozen: a write through
 * `inputCustom.container` would show in `pinCheckCustomStyles` too.
 */
const SQUARE = {borderRadius: 0};
const BARE_BUTTON = {backgroundColor: 'transparent', borderWidth: 0};
const WHITE_TEXT = {color: '#ffffff'};
/**
 * `outlined('#303030')` gives `{borderRadius: 0, borderWidth: 1, borderColor: '#303030'}`, a new
 * object at each call.
 */
const outlined = (borderColor: string) => ({...SQUARE, borderWidth: 1, borderColor});

/** A square look for the older cart page, by class name, which a shop may take into its own table of styles. */
export const customStyles = {
  styles: {
    checkoutCustomStyle: {
      container: {padding: 0},
      button: {...SQUARE, backgroundColor: INK},
      itemCountText: WHITE_TEXT,
      subTotalText: WHITE_TEXT,
      ctaText: WHITE_TEXT,
      ctaIcon: {...WHITE_TEXT, size: 16},
    },
    cartCouponCustomStyle: {
      container: {},
      icon: {color: '#e63f12', backgroundColor: '#e63f1240'},
      text: {},
      ctaText: {color: '#e63f12'},
      successIcon: {color: '#B6DCC9', backgroundColor: '#B6DCC940'},
      couponText: {},
      discountText: {},
      successRemoveText: {color: '#e63f12'},
    },
    counterBlockCustomStyle: {stepper: {container: SQUARE, button: BARE_BUTTON}},
    pinCheckCustomStyles: {inputContainer: SQUARE, button: SQUARE},
    cartCardCustomStyle: {
      stepper: {container: outlined('#303030'), button: BARE_BUTTON},
      removeButton: outlined('#303030'),
      removeIcon: {color: '#303030'},
    },
    inputCustom: {container: SQUARE},
    loginButton: {container: {...SQUARE, backgroundColor: INK, borderWidth: 0}},
    otpLoginPage: {input: SQUARE, button: {...SQUARE, backgroundColor: INK}, buttonText: WHITE_TEXT},
    socialLoginButtons: {google: outlined(INK), apple: outlined(INK), facebook: outlined(INK)},
    fontFamily: {regular: {fontFamily: 'NunitoSans-Regular'}, bold: {fontFamily: 'NunitoSans-Bold'}},
  },
};
