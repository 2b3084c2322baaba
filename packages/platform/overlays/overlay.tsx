import {type ReactNode, useCallback, useContext, useEffect, useLayoutEffect, useRef, useState} from 'react';
import {Platform, Pressable, StyleSheet} from 'react-native';
import {useIsFocused} from '../navigation';
import type {Remove} from '../types';
import {OwnKeyboardRoom} from '../views';
import {Cover, QUICK} from './cover';
import {type Layer, LayerContext, openLayer, rootLayer, StaysContext, takeTurn} from './layers';
import {Passage} from './passage';
import {WithinReach} from './reach';
import {Snackbar} from './snackbar';
import type {OverlayProps, Way} from './types';
import {OverlayWindow} from './window';

/** An overlay is gone, open (the ways in and out included), or its window is being taken away. */
type Stage = 'gone' | 'open' | 'dismissed';

const isIos = Platform.OS === 'ios';
const atOnce = (_layer: Layer, start: () => void): undefined => void start();
const inTurn = isIos ? takeTurn : atOnce;

function useStage({visible, onHidden, inMs = 250, outMs = 200}: OverlayProps, layer: Layer) {
  const parent = useContext(LayerContext);
  const outerStays = useContext(StaysContext);
  const isPageInFront = useIsFocused();
  // It goes and comes with its page: iPhones would leave it over the next one, and Android takes it away without a word.
  const isOpen = visible && outerStays && (parent !== rootLayer || isPageInFront);
  const [stage, setStage] = useState<Stage>('gone');
  const [openings, setOpenings] = useState(0);

  const needsTurn = stage !== 'gone' || isOpen;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each opening takes a turn of its own.
  useEffect(() => {
    if (needsTurn) return inTurn(parent, () => setStage('open'));
  }, [needsTurn, parent, openings]);

  const isLeaving = stage === 'dismissed' || (stage === 'open' && !isOpen);
  useEffect(() => {
    if (!isLeaving) return;
    let endTurn: Remove | undefined;
    const dismiss = () => {
      endTurn = inTurn(layer, () => setStage('dismissed'));
    };
    // Out of sight sooner, it still keeps the second of two quick taps from the page: the first lay over some other button.
    const timer = setTimeout(dismiss, Math.max(outMs, QUICK));
    return () => {
      clearTimeout(timer);
      endTurn?.();
    };
  }, [isLeaving, layer, outMs]);

  const end = useCallback(() => {
    setStage('gone');
    setOpenings((count) => count + 1);
  }, []);
  const latest = useRef(onHidden);
  // One that goes only with its page, or with the overlay around it, is still asked for.
  latest.current = visible ? undefined : onHidden;
  const dismissed = stage === 'dismissed';
  const onGone = useCallback(() => {
    if (!dismissed) return;
    end();
    latest.current?.();
  }, [dismissed, end]);

  return {stage, way: {isIn: isOpen, ms: isOpen ? inMs : outMs}, onGone, onRefused: end};
}

function OpenLayer({layer, stays, children}: {layer: Layer; stays: boolean; children: ReactNode}) {
  useLayoutEffect(() => openLayer(layer), [layer]);
  return (
    <LayerContext value={layer}>
      <StaysContext value={stays}>
        <WithinReach layer={layer}>
          <OwnKeyboardRoom>{children}</OwnKeyboardRoom>
          <Snackbar layer={layer} />
        </WithinReach>
      </StaysContext>
    </LayerContext>
  );
}

type OverlayParts = Omit<OverlayProps, 'children'> & {draw(way: Way): ReactNode};

/** What modals and sheets share: the window, the dark page behind, the ways in and out. Most are never opened. */
export function Overlay(props: OverlayParts): ReactNode {
  const [wasOpened, setWasOpened] = useState(props.visible);
  if (props.visible && !wasOpened) setWasOpened(true);
  return wasOpened ? <UsedOverlay {...props} /> : null;
}

const ignore = () => {};

function UsedOverlay({draw, ...props}: OverlayParts): ReactNode {
  const {backdrop = 0.5, closeOnBackdrop = true} = props;
  const [layer] = useState<Layer>(() => ({name: 'overlay'}));
  const {stage, way, ...ends} = useStage({...props, children: null}, layer);
  if (stage === 'gone') return null;
  const onClose = way.isIn ? props.onClose : ignore;
  return (
    <OverlayWindow shown={stage === 'open'} name={props.name} onClose={onClose} {...ends}>
      <OpenLayer layer={layer} stays={way.isIn}>
        <Passage way={way} fades style={[StyleSheet.absoluteFill, {backgroundColor: `rgba(0, 0, 0, ${backdrop})`}]} />
        <Pressable
          testID={props.testID && `${props.testID}-backdrop`}
          accessible={false}
          tabIndex={-1}
          style={[StyleSheet.absoluteFill, styles.still]}
          onPress={closeOnBackdrop ? onClose : undefined}
        />
        {draw(way)}
        <Cover key={String(way.isIn)} ms={way.isIn ? undefined : Math.max(way.ms, QUICK)} />
      </OpenLayer>
    </OverlayWindow>
  );
}

const styles = StyleSheet.create({
  still: {cursor: 'auto'},
});
