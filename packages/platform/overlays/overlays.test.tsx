/*
 * Renders overlays, alerts and snackbars into a document and checks what a user would notice:
 * which element takes a tap, where the focus goes, what is shown and for how long. Most tests
 * build a page from a few arguments and render it again with others, as an app's state would
 * change it. Timers are real, so whatever goes away is waited for. Alerts and layers live in
 * stores outside React and outlast a single render, so a test that leaves a question unanswered
 * would hand it to the next one.
 */
import {fireEvent, render, screen, waitFor} from '@testing-library/react';
import {createContext, type ReactNode, useContext} from 'react';
import {expect, test, vi} from 'vitest';
import {OutOfReach} from '../navigation/out-of-reach';
import {Text, Touchable, View} from '../views';
import {Modal, OverlayRoot, Sheet, showAlert, showSnackbar, useMessagesAbove, withdrawSnackbar} from '.';
import {rootLayer, takeTurn} from './layers';
// Loaded here, so that no test waits for it.
import './swipe-down.later';

/**
 * A sheet that lost its context would greet with this default, and the search for "Hello from
 * Velmora" would fail.
 */
const Shop = createContext('nobody');

function Greeting() {
  return <Text>Hello from {useContext(Shop)}</Text>;
}

/**
 * The window stays for at least 250 ms after it is told to close, so the text has to be waited
 * for.
 */
const gone = (text: string) => waitFor(() => expect(screen.queryByText(text)).toBeNull());

// The sheet is written inside the tile, and React lets events bubble along the component tree. A
// tap on the sheet's content must still not press the tile.
test('an open sheet keeps its context and its taps, and tells once that it has gone', async () => {
  const pressedTile = vi.fn();
  const onClose = vi.fn();
  const onHidden = vi.fn();
  const page = (visible: boolean) => (
    <OverlayRoot>
      <Shop value="Velmora">
        <Touchable onPress={pressedTile}>
          <Sheet visible={visible} onClose={onClose} onHidden={onHidden} testID="sheet">
            <View>
              <Greeting />
            </View>
          </Sheet>
        </Touchable>
      </Shop>
    </OverlayRoot>
  );
  const {rerender} = render(page(true));
  fireEvent.click(await screen.findByText('Hello from Velmora'));
  expect(pressedTile).not.toHaveBeenCalled();

  fireEvent.click(screen.getByTestId('sheet-backdrop'));
  fireEvent.keyUp(document, {key: 'Escape'});
  // Closing is only asked for: visible is still true, so the sheet stays, both ways of asking
  // count, and nothing has been hidden yet.
  expect(onClose).toHaveBeenCalledTimes(2);
  expect(onHidden).not.toHaveBeenCalled();

  rerender(page(false));
  // The second of two quick taps.
  fireEvent.click(screen.getByTestId('sheet-backdrop'));
  fireEvent.keyUp(document, {key: 'Escape'});
  // On its way out the overlay swaps onClose for a function that does nothing, so the count stays
  // at 2 though the backdrop is still there.
  expect(onClose).toHaveBeenCalledTimes(2);
  await gone('Hello from Velmora');
  // Drawn once more with visible still false: the stage is back at gone, so onHidden must not be
  // called again.
  rerender(page(false));
  expect(onHidden).toHaveBeenCalledTimes(1);
});

test('what lies under an open sheet is out of reach, and the focus comes back to the button that has opened it', async () => {
  const page = (visible: boolean) => (
    <OverlayRoot>
      <Touchable testID="button">
        <Text>Sizes</Text>
      </Touchable>
      <Sheet visible={visible} onClose={() => {}}>
        <Touchable>
          <Text>Small</Text>
        </Touchable>
      </Sheet>
    </OverlayRoot>
  );
  const {rerender} = render(page(false));
  const button = screen.getByTestId('button');
  button.focus();
  rerender(page(true));
  const size = await screen.findByText('Small');
  // The button sits in the root layer, which turns inert once the sheet's layer is on top; the
  // sheet's own content does not.
  expect([button, size].map((one) => Boolean(one.closest('[inert]')))).toEqual([true, false]);
  expect(document.activeElement).not.toBe(button);
  rerender(page(false));
  await gone('Small');
  expect(button.closest('[inert]')).toBeNull();
  expect(document.activeElement).toBe(button);
});

test('the focus comes back also when another window has come over the first as it closed', async () => {
  const page = (open: 'coupons' | 'thanks' | undefined) => (
    <OverlayRoot>
      <Touchable testID="button" />
      <Modal visible={open === 'coupons'} onClose={() => {}}>
        <Text>Coupons</Text>
      </Modal>
      <Modal visible={open === 'thanks'} onClose={() => {}}>
        <Text>Applied</Text>
      </Modal>
    </OverlayRoot>
  );
  const {rerender} = render(page(undefined));
  const button = screen.getByTestId('button');
  button.focus();
  rerender(page('coupons'));
  await screen.findByText('Coupons');
  // One render closes the first modal and opens the second, so for a while both windows exist.
  rerender(page('thanks'));
  await screen.findByText('Applied');
  await gone('Coupons');
  // The first window has gone while the second is still open: giving the focus back now would put
  // it under an open window.
  expect(document.activeElement).not.toBe(button);
  rerender(page(undefined));
  await gone('Applied');
  expect(document.activeElement).toBe(button);
});

test('a window that has led to another page does not take the focus later, when the next one closes', async () => {
  const page = ({open, isCovered, isAdded}: {open?: 'address' | 'sizes'; isCovered?: boolean; isAdded?: boolean}) => (
    <OverlayRoot>
      <OutOfReach when={Boolean(isCovered)}>
        <Touchable testID="place" />
        {isAdded ? null : <Touchable testID="add" />}
        <Modal visible={open === 'address'} onClose={() => {}}>
          <Text>New address</Text>
        </Modal>
        <Modal visible={open === 'sizes'} onClose={() => {}}>
          <Text>Small</Text>
        </Modal>
      </OutOfReach>
    </OverlayRoot>
  );
  const {rerender} = render(page({}));
  screen.getByTestId('place').focus();
  rerender(page({open: 'address'}));
  await screen.findByText('New address');
  // The window closes in the same render that covers its page, so the place that had the focus
  // cannot take it back.
  rerender(page({isCovered: true}));
  await gone('New address');
  rerender(page({}));
  screen.getByTestId('add').focus();
  rerender(page({open: 'sizes'}));
  await screen.findByText('Small');
  // The button that had the focus before this window opened is removed meanwhile. With nothing to
  // return to, the focus rests on the body; had the first window's claim survived, it would land
  // on "place".
  rerender(page({isAdded: true}));
  await gone('Small');
  expect(document.activeElement).toBe(document.body);
});

test('a second tap on the button that has opened a full modal does not close it', async () => {
  const onClose = vi.fn();
  const {rerender} = render(
    <Modal visible place="full" onClose={onClose} testID="modal">
      <Text>Checkout</Text>
    </Modal>,
  );
  // With place "full" and no closeOnBackdrop the modal gives its backdrop no onPress, so this tap
  // finds nothing to call.
  fireEvent.click(await screen.findByTestId('modal-backdrop'));
  expect(onClose).not.toHaveBeenCalled();
  // The same open modal without a place falls back to the centre, where the backdrop does close:
  // the one call comes from here.
  rerender(
    <Modal visible onClose={onClose} testID="modal">
      <Text>Checkout</Text>
    </Modal>,
  );
  fireEvent.click(screen.getByTestId('modal-backdrop'));
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('the back button closes the overlay that was opened last', async () => {
  const closed: string[] = [];
  // The inner modal is mounted only once the outer one draws its content, so its layer is opened
  // later and is the top one.
  render(
    <OverlayRoot>
      <Modal visible onClose={() => closed.push('outer')}>
        <Text>outer</Text>
        <Modal visible onClose={() => closed.push('inner')}>
          <Text>inner</Text>
        </Modal>
      </Modal>
    </OverlayRoot>,
  );
  await screen.findByText('inner');
  fireEvent.pointerDown(document.body);
  history.back();
  // The browser goes back asynchronously. Neither modal really closes, as both stay visible, so a
  // second entry in the list would mean that one step back reached both.
  await waitFor(() => expect(closed).toEqual(['inner']));
});

test('a snackbar lies above an open sheet, and the newest replaces the others', async () => {
  render(
    <OverlayRoot>
      <Sheet visible onClose={() => {}} testID="sheet">
        <Text>content</Text>
      </Sheet>
    </OverlayRoot>,
  );
  const dialog = (await screen.findByText('content')).closest('[role="dialog"]')!;
  const undo = vi.fn();
  showSnackbar({text: 'first'});
  showSnackbar({text: 'second', action: {label: 'Undo', onPress: undo}});
  // Found inside the dialog, the message is drawn by the sheet's layer; the one at the root would
  // lie beneath it and be inert.
  expect(dialog.contains(await screen.findByText('second'))).toBe(true);
  expect(screen.queryByText('first')).toBeNull();
  fireEvent.click(screen.getByText('Undo'));
  expect(undo).toHaveBeenCalledTimes(1);
  await gone('second');
});

test('only the button of a message takes taps, and what lies under it takes none for a moment after it has gone', async () => {
  const {container} = render(<OverlayRoot>{null}</OverlayRoot>);
  const cover = () => container.querySelector('[data-testid="cover"]');
  showSnackbar({text: 'Added to cart', action: {label: 'View cart', onPress() {}}});
  const words = await screen.findByText('Added to cart');
  const takesTaps = (element: Element) => getComputedStyle(element).pointerEvents !== 'none';
  // The box around the words lets taps through to the page, while its button takes them: false,
  // then true.
  expect([words.parentElement!, screen.getByRole('button')].map(takesTaps)).toEqual([false, true]);
  expect(cover()).toBeNull();
  withdrawSnackbar('Added to cart');
  await gone('Added to cart');
  // The cover comes only as the message goes, and then removes itself by a timer.
  expect(cover()).not.toBeNull();
  await waitFor(() => expect(cover()).toBeNull());
});

/**
 * Draws nothing: it only reports a height for as long as it is mounted.
 */
function FloatingBar({height}: {height: number}) {
  useMessagesAbove(height);
  return null;
}

test('a message stands above the bar that floats on the page, for as long as it is there', async () => {
  const page = (bar?: ReactNode) => <OverlayRoot>{bar}</OverlayRoot>;
  const {rerender} = render(page());
  showSnackbar({text: 'Added'});
  // Climbs from the words to the nearest ancestor with a bottom offset. An unset one parses to NaN
  // and is passed over, as 0 would be; "16px" gives 16.
  const heightOf = (element: HTMLElement): number =>
    Number.parseInt(element.style.bottom, 10) || heightOf(element.parentElement!);
  const height = async () => heightOf(await screen.findByText('Added'));
  const usual = await height();
  rerender(page(<FloatingBar height={93} />));
  // Were the usual offset 16, it would now be 109.
  expect(await height()).toBe(usual + 93);
  rerender(page());
  expect(await height()).toBe(usual);
});

test('the second of two quick taps on the answer to an alert does not reach the page, though the alert has faded', async () => {
  render(
    <OverlayRoot>
      <Text>Remove the next one</Text>
    </OverlayRoot>,
  );
  showAlert('Remove it?');
  fireEvent.click(await screen.findByText('OK'));
  const answered = performance.now();
  // The page stays inert as long as the alert's layer is open. Checking every 10 ms keeps the
  // measured time close to the real one.
  await waitFor(() => expect(screen.getByText('Remove the next one').closest('[inert]')).toBeNull(), {interval: 10});
  // The alert fades in 100 ms, but its window stays for the larger of 100 and 250 ms. The limit of
  // 240 leaves some room for timers.
  expect(performance.now() - answered).toBeGreaterThan(240);
});

test('alerts wait their turn', async () => {
  render(<OverlayRoot>{null}</OverlayRoot>);
  const remove = vi.fn();
  showAlert('Remove it?', undefined, [
    {text: 'No', style: 'cancel'},
    {text: 'Yes', onPress: remove},
  ]);
  showAlert('Removed');
  fireEvent.click(await screen.findByText('Yes'));
  // Pressing Yes only starts the way out; the second alert is drawn when the first is hidden, so
  // its OK must be waited for.
  expect(screen.queryByText('Removed')).toBeNull();
  fireEvent.click(await screen.findByText('OK'));
  await gone('Removed');
  expect(remove).toHaveBeenCalledTimes(1);
});

test('of two overlays over one page the second opens when the first has gone, and one that gives up waits no more', () => {
  const opened: string[] = [];
  // All three ask for the same layer: the first starts at once, the others queue behind it.
  const [endFirst, giveUp] = ['first', 'second', 'third'].map((name) => takeTurn(rootLayer, () => opened.push(name)));
  // Leaving from the middle of the queue starts nobody, since the first still has its turn.
  giveUp!();
  expect(opened).toEqual(['first']);
  endFirst!();
  // Ending a turn twice must change nothing. The entry is no longer found, and without that check
  // splice(-1, 1) would throw the third out of the queue.
  endFirst!();
  expect(opened).toEqual(['first', 'third']);
});
