/*
 * Runs the review blocks against a test shop, from the rules of validation to whole visits with a
 * form and a return. One shop is opened for the file with the review blocks registered, and the
 * tests draw blocks or pages on it, then check the screen, the dispatched actions and the requests
 * that were asked. Products are picked by handle: brisko-chicken has 40 reviews, while plain-bowl
 * starts with none.
 */
import {act, fireEvent, render, renderHook, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {corvana} from '#/corvana-core/registry/corvana';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {goBack, open, openShop} from '#/corvana-screens/page/test-shop';
import {heard, listed} from '../cart-changes/testing';
import {asked, dispatched, drawBlocks, openListShop, scrollToEnd, testPage} from '../product-lists/testing';
import {AddReview as OlderForm} from './forms/older-form';
import {useReviewsList} from './reading';
import {registerReviewBlocks} from './register';
import {validateReview} from './validate-review';

// Vitest lifts this call above the imports, so the blocks get the test list even though it is
// written below them.
vi.mock('#/platform/lists', () => import('../product-lists/test-lists'));

const shop = await openListShop(registerReviewBlocks);
const productOf = (handle: string) => listed(shop, handle).product;
/**
 * Counts reviews by the relative time that each one shows, such as "2 days ago".
 */
const reviews = () => screen.queryAllByText(/ ago$/);
const type = (placeholder: string, value: string) =>
  fireEvent.change(screen.getByPlaceholderText(placeholder), {target: {value}});
/**
 * The two blocks of the product page, used both on their own and as the page called bowl.
 */
const onProductPage = [{name: 'shopify/review-summery-wrapper'}, {name: 'shopify/shopify-review-list-preview'}];

// In the first row the email is empty too, yet only the rating is reported: without a number for
// the rating, validation stops early. A rating of 6 is a number, so the second row collects both
// errors. The last row shows that '4' as text is accepted and that name, title and body may be
// empty.
test.each([
  [{rating: '', email: ''}, {rating: 'Please select a rating between 1 and 5'}],
  [
    {rating: 6, email: 'a@b'},
    {rating: 'Please select a rating between 1 and 5', email: 'Please enter a valid email'},
  ],
  [{rating: 5, email: ''}, {email: 'Please enter a valid email'}],
  [{rating: '4', email: 'tara@velmora.example', name: '', title: '', body: ''}, null],
])('%j is refused with %j', (values, errors) => {
  expect(validateReview(values).errors).toEqual(errors);
});

// The pattern expects an average with one decimal. The preview asks for five reviews, so five are
// shown although the summary counts 40.
test('the product page shows the summary and five reviews, and leads to all of them', async () => {
  const blockData = productOf('brisko-chicken');
  drawBlocks(onProductPage, {blockData});
  await screen.findByText('from 40 reviews');
  screen.getByText(/^\d\.\d$/);
  fireEvent.click(await screen.findByText('See All Reviews'));
  expect(reviews()).toHaveLength(5);
  expect(dispatched).toEqual([{action: 'OPEN_REVIEWS_LIST', params: {pageData: {productId: blockData.node.id}}}]);
});

test('the list of all reviews grows by ten', async () => {
  drawBlocks([{name: 'shopify/review-list'}], {blockData: {productId: productOf('brisko-chicken').node.id}});
  await waitFor(() => expect(reviews()).toHaveLength(10));
  scrollToEnd();
  await waitFor(() => expect(reviews()).toHaveLength(20));
});

// Covers a whole visit: the empty summary, the form with the user's address filled in, the
// sending, and the way back to a product page that reads its figures again on focus.
test('a review of stars alone, sent with a double tap, replaces the empty summary on return', async () => {
  const pageData = productOf('plain-bowl');
  appStorageApi().setState({user: {email: 'asha@velmora.example', accessToken: 'token'}});
  corvana.pages.registerPages({
    bowl: {blocks: onProductPage, attributes: {renderType: 'normal'}},
    form: {blocks: [{name: 'shopify/product-review-add'}]},
  });
  // GO_BACK does nothing here, so the form stays open after sending and the test itself decides
  // when to return.
  corvana.actions.registerActions({GO_BACK: () => {}});
  await openShop({pageId: 'bowl', action: {pageData}});
  await screen.findByText('Be the first to write a review');
  expect(screen.queryByText('See All Reviews')).toBeNull();

  await open({pageId: 'form', pageData: {productId: pageData.node.id}});
  expect(await screen.findByDisplayValue('asha@velmora.example')).toHaveProperty('readOnly', true);
  fireEvent.click(screen.getByLabelText('4 stars'));
  const submit = screen.getByText('Submit Review');
  // Both clicks fall into one act, so no new render with a loading button comes between them. The
  // single message expected below shows that the second click sent nothing.
  act(() => {
    submit.click();
    submit.click();
  });
  await waitFor(() => expect(heard.messages).toEqual(['Review successfully submitted']));
  await goBack();
  await screen.findByText('from 1 review');
  await screen.findByText('See All Reviews');
  // The only review has 4 stars, and the average is written with one decimal.
  screen.getByText('4.0');
});

// The 500 answer leads to the catch branch of the sending hook, which reports the failure and
// leaves the fields alone. The address is typed with a space at its end, and the request is
// expected to carry it without one.
test('a review that could not be sent says so and keeps what was typed', async () => {
  drawBlocks([{name: 'shopify/product-review-add'}], {blockData: {productId: productOf('plain-bowl').node.id}});
  shop.answer('judgemeReviews', {status: 500});
  type('Enter your email (private)', 'tara@velmora.example ');
  fireEvent.click(screen.getByLabelText('1 star'));
  fireEvent.click(screen.getByText('Submit Review'));
  await waitFor(() => expect(dispatched).toEqual([{action: 'SHOW_MESSAGE', params: {title: 'Something Went wrong'}}]));
  screen.getByDisplayValue('tara@velmora.example');
  expect(asked(shop, 'judgemeReviews')).toMatchObject([{data: {rating: 1, email: 'tara@velmora.example'}}]);
});

// The empty product id must cause no request, so the two that are counted both belong to the
// second hook: one for the first three reviews and one after setRating(1). Changing the stars
// keeps the limit of 3, hence three reviews of one star. A second request from the read on focus
// would break the count.
test("a theme's list asks once, begins anew for other stars, and asks nothing without a product", async () => {
  renderHook(() => useReviewsList({productId: ''}), testPage());
  const productId = productOf('brisko-chicken').node.id;
  const {result} = renderHook(() => useReviewsList({productId, filters: {limit: 3}}), testPage());
  await waitFor(() => expect(result.current.reviews).toHaveLength(3));
  act(() => result.current.setRating(1));
  await waitFor(() => expect(result.current.reviews.map(({rating}) => rating)).toEqual([1, 1, 1]));
  expect(asked(shop, 'judgemeReviews')).toHaveLength(2);
});

// Only the edits that were made are reported, in their order, and the stars arrive as a number
// rather than as text.
test('the older form tells its caller of each edit', () => {
  const onChangeInput = vi.fn();
  render(<OlderForm onChangeInput={onChangeInput} />);
  type('Review', 'Good');
  fireEvent.click(screen.getByLabelText('3 stars'));
  expect(onChangeInput.mock.calls).toEqual([
    ['review', 'Good'],
    ['rating', 3],
  ]);
});
