import {inDefaultTheme, page, type Step, type Stop} from '../stop';

const coupons = {cart: {'cedar-bed': 1}, open: page('sample-coupons')};
const typing = (code: string): Step[] => [{tap: 'Apply Coupon'}, {type: code, into: 'Enter Coupon Code'}];
const blog = {action: 'OPEN_BLOG_CATEGORY_LIST'};

export const templateStops: Stop[] = inDefaultTheme([
  {name: 'templates coupon box', ...coupons, steps: typing('TREAT'), shows: ['Get 10% discount', 'FLAT50']},
  {name: 'templates coupon applied', ...coupons, steps: [{tap: 'Apply SAVE10'}], shows: ['Coupon applied SAVE10', 'Remove']},
  {name: 'templates coupons dark', ...coupons, dark: true, shows: ['Got a coupon?']},
  {name: 'templates blog articles', open: blog, steps: [{tap: 'Pet care'}], shows: [/monsoon/i]},
]);
