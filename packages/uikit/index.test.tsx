/*
 * Guards the kit's public face in two ways. The exported names have to match a fixed list, and the
 * views from four component modules have to draw on a page with next to no props, without an error
 * or a stray undefined in the text.
 */
import {expect, test, vi} from 'vitest';
import * as kit from '.';
import * as pageBlocks from './page-blocks/components';
import * as pages from './pages/components';
import * as productParts from './product-detail/components';
import * as templates from './templates/components';
import {draw, openKitPages, type Placed, shownText} from './test-page';

await openKitPages();

/**
 * Split at whitespace and sorted before the comparison, so line breaks and order are free. The
 * match is exact: an added export fails as surely as a dropped one. Types do not count, since they
 * are gone at run time.
 */
const PUBLIC_NAMES = `styles CvThemeProvider useCvThemeState useCvThemeDispatch CorvanaText AppTouchable Layout Button FloatingButton
  Confirm AttrButton Stepper CheckoutButton AppImage ListImage ProductScrollerImage TouchableImage LargeImage ProductImage Input
  InputBlock FloatingLabelInput PhoneInputBlock Radio CheckBox Select FormCheckboxInputBlock DateTimePicker RadioSelectInput
  DropDown VariationListing ListItem Badge BadgeBlock TableCell ActionBar LayoutIcon PageHead Divider Spacer TextList
  NotificationWidget HistoryHeader SearchBar GridItem Accordion BottomSheet NoticeBanner TextNotice ProductListBlock
  ProductGridBlock ProductScrollerItem Card BlockCard CartCard ImageSwiper AnySwiper AddressChooser AddressDisplay CartCoupon
  CartFreeGift CartRedeem CouponBlock DrawerHeader OrderCard OrderNotes ProdcutScroller ProfileCard RadioSelect SocialLinkBar
  SortFilter SortFilterBlock FeatureCard CardItem CarouselBlock ListBlock PostCard PostDetail PostHeader PostSlider
  PostTemplateFive PostTemplateFour ScrollBlock Account ForgotPassword GroceryCart InitialScreen Login NewSwiper OrderDetail
  OrderDetailHeader OtpLogin ProductDetail SignUp WooCommerceCart ZoomableImage BasicDetails Onboarding Modal TabView TabBar`;

test('outside plugins find the names that they rely on', () => {
  expect(Object.keys(kit).sort()).toEqual(PUBLIC_NAMES.split(/\s+/).sort());
});

/**
 * The least that these views need in order to draw; a view without an entry gets no props from
 * here.
 */
const leastProps: Record<string, Record<string, unknown>> = {
  ProdcutScroller: {data: {}},
  PostTemplateFour: {data: {}},
  PostTemplateFive: {data: {}},
  NativeJSONBlock: {attributes: {jsonUI: {type: 'View'}}},
};

/**
 * `isEditable` is taken out so that it is not drawn as a view. Where two modules export the same
 * name, the later spread wins and only that one is tested.
 */
const {isEditable: _, ...views} = {...templates, ...pages, ...productParts, ...pageBlocks};

// `console.error` has to be a mock already, as `vi.mocked` only changes its type. It is cleared
// first so that one view's errors are not counted against the next, and React's warnings fail the
// test too.
test.each(Object.entries(views))('%s draws on a page that gives it nothing', async (name, View) => {
  vi.mocked(console.error).mockClear();
  const page = await draw(View as Placed['View'], {}, leastProps[name]);
  expect(page.state().pageId).toMatch(/^kit-page/);
  expect(vi.mocked(console.error).mock.calls).toEqual([]);
  expect(shownText()).not.toMatch(/undefined|null|NaN|went wrong/);
});
