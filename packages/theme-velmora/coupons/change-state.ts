import {createStore} from '#/platform/state';

/** While a coupon is being changed, its free product can be in the cart before the code is: the lines leave it alone. */
export const useCouponChanges = createStore({running: 0});
