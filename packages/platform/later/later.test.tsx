/*
 * Runs `laterView` against scripts that fail, hang or come late, with a clock that the tests move.
 * `withoutNetwork` gives a loader that fails until `reconnect`, while other tests hold the promise
 * open and settle it through `arrive`. Each test calls `laterView` itself, because the view that
 * has arrived is remembered per call and shared by all places that draw it.
 */
import {act, render, screen} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {Text} from '../views';
import {laterView} from '.';

type Props = {name: string};
const viewOf = (kind: string) => (props: Props) => `${kind} ${props.name}`;
/**
 * The async variant also lets promises settle, so `pass(0)` finishes a fetch without reaching any
 * later retry.
 */
const pass = (time: number) => act(() => vi.advanceTimersByTimeAsync(time));

/** A view whose script cannot be fetched until the network is back. */
function withoutNetwork() {
  const load = vi.fn<() => Promise<{default: ReturnType<typeof viewOf>}>>().mockRejectedValue(new Error('No network'));
  return {load, reconnect: () => load.mockResolvedValue({default: viewOf('moving')})};
}

beforeEach(() => {
  // This must come before a render, or the pauses would run on the real clock.
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => vi.useRealTimers());

test('a stand-in is replaced when the network is back, and from then on the view is drawn at once', async () => {
  const {load, reconnect} = withoutNetwork();
  const Banner = laterView(load, {standIn: viewOf('still')});
  render(<Banner name="food" />);
  await pass(120_000);
  screen.getByText('still food');
  // The pauses are 2, 4, 8, 16 and then 30 seconds each, so at most eight tries fit into two
  // minutes.
  expect(load.mock.calls.length).toBeLessThan(10);

  reconnect();
  // No pause is longer than 30 seconds, so one more try is sure to fall into this time.
  await pass(30_000);
  screen.getByText('moving food');
  render(<Banner name="toys" />);
  screen.getByText('moving toys');
});

test('all that a page misses is there with the first that has come', async () => {
  const {load, reconnect} = withoutNetwork();
  const missing = ({onRetry}: {onRetry(): void}) => <Text onPress={onRetry}>Retry</Text>;
  // Two separate calls, so neither view can simply take over what the other has loaded.
  const [Banner, Reviews] = [1, 2].map(() => laterView(load, {standIn: viewOf('still'), missing}));
  render(
    <>
      <Banner name="food" />
      <Reviews name="stars" />
    </>,
  );
  await pass(120_000);
  reconnect();
  // Only the first view is asked for again. Its success calls `fetchMissed`, which starts the
  // other at once instead of after its pause.
  screen.getAllByText('Retry')[0]!.click();
  await pass(0);
  expect(document.body.textContent).toBe('moving foodmoving stars');
});

test('a view that has not come for long can be asked for again, and still counts when it comes late', async () => {
  let arrive = (_: {default: ReturnType<typeof viewOf>}) => {};
  const load = () => new Promise<{default: ReturnType<typeof viewOf>}>((resolve) => (arrive = resolve));
  const Orders = laterView<Props>(load, {standIn: viewOf('still'), missing: viewOf('missing')});
  render(<Orders name="orders" />);
  await pass(10_000);
  screen.getByText('still orders');
  await pass(10_000);
  screen.getByText('missing orders');
  arrive({default: viewOf('moving')});
  await pass(0);
  screen.getByText('moving orders');
});

test('a view that has left the screen asks no more', async () => {
  const {load} = withoutNetwork();
  const Banner = laterView(load, {standIn: viewOf('still')});
  const {unmount} = render(<Banner name="food" />);
  // The first try has failed by now and the next is due 2 seconds after it. Leaving must clear
  // that timer.
  await pass(1000);
  unmount();
  await pass(120_000);
  expect(load).toHaveBeenCalledTimes(1);
});

test('on a stalled line the fallback comes when the patience has ended, and stays', async () => {
  let arrive = (_: {default: ReturnType<typeof viewOf>}) => {};
  const Sheet = laterView<Props>(() => new Promise((resolve) => (arrive = resolve)), {
    fallback: viewOf('plain'),
    patienceMs: 300,
  });
  render(<Sheet name="note" />);
  await pass(300);
  screen.getByText('plain note');
  // Choosing the fallback has ended the wait, so this answer changes nothing on the screen.
  arrive({default: viewOf('moving')});
  await pass(0);
  screen.getByText('plain note');
});

test('a fallback stays where it is drawn, also after another place has got the view', async () => {
  const {load, reconnect} = withoutNetwork();
  const Sheet = laterView(load, {fallback: viewOf('plain')});
  const first = render(<Sheet name="note" />);
  // Without `patienceMs` nothing is drawn until the fetch has failed.
  expect(first.container.textContent).toBe('');
  await pass(0);

  reconnect();
  render(<Sheet name="coupons" />);
  await pass(60_000);
  // A place picks its view once, as state, so drawing it again does not bring in the view that has
  // arrived since.
  first.rerender(<Sheet name="note" />);
  screen.getByText('plain note');
  screen.getByText('moving coupons');
});
