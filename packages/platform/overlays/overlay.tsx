import {type ReactNode, useCallback, useContext, useEffect, useLayoutEffect, useMemo, useRef, useState} from 'react';
import {Platform, Pressable, StyleSheet} from 'react-native';
import type {Remove} from '../types';
import {OwnKeyboardRoom} from '../views';
import {Cover, QUICK} from './cover';
import {type Layer, LayerContext, openLayer, takeTurn} from './layers';
import {Passage} from './passage';
import {WithinReach} from './reach';
import {Snackbar} from './snackbar';
import type {OverlayProps, Way} from './types';
import {OverlayWindow} from './window';

/** An overlay is gone, open (the ways in and out included), or its window is being taken away. */
type Stage = 'gone' | 'open' | 'dismissed';

function useStage({visible, onHidden, inMs = 250, outMs = 200}: OverlayProps) {
  const parent = useContext(LayerContext);
  const [stage, setStage] = useState<Stage>('gone');
  const turn = useRef<Remove>(undefined);
  const hidden = useRef(onHidden);
  hidden.current = onHidden;

  const endTurn = useCallback(() => {
    turn.current?.();
    turn.current = undefined;
  }, []);
  useEffect(() => endTurn, [endTurn]);

  useEffect(() => {
    if (visible && stage === 'gone') {
      const open = () => setStage('open');
      if (Platform.OS !== 'ios') open();
      else turn.current ??= takeTurn(parent, open);
    } else if (stage === 'gone') {
      endTurn();
    } else if (!visible && stage === 'open') {
      // Out of sight sooner, it still keeps the second of two quick taps from the page: the first lay over some other button.
      const timer = setTimeout(() => setStage('dismissed'), Math.max(outMs, QUICK));
      return () => clearTimeout(timer);
    }
  }, [visible, stage, parent, outMs, endTurn]);

  const dismissed = stage === 'dismissed';
  const onGone = useCallback(() => {
    if (!dismissed) return;
    endTurn();
    setStage('gone');
    hidden.current?.();
  }, [dismissed, endTurn]);

  return {stage, way: {isIn: visible, ms: visible ? inMs : outMs}, onGone};
}

function OpenLayer({children}: {children: ReactNode}) {
  const layer = useMemo<Layer>(() => ({name: 'overlay'}), []);
  useLayoutEffect(() => openLayer(layer), [layer]);
  return (
    <LayerContext value={layer}>
      <WithinReach layer={layer}>
        <OwnKeyboardRoom>{children}</OwnKeyboardRoom>
        <Snackbar layer={layer} />
      </WithinReach>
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
  const {stage, way, onGone} = useStage({...props, children: null});
  if (stage === 'gone') return null;
  const onClose = way.isIn ? props.onClose : ignore;
  return (
    <OverlayWindow shown={stage === 'open'} name={props.name} onClose={onClose} onGone={onGone}>
      <OpenLayer>
        <Passage way={way} fades style={[StyleSheet.absoluteFill, {backgroundColor: `rgba(0, 0, 0, ${backdrop})`}]} />
        <Pressable
          testID={props.testID && `${props.testID}-backdrop`}
          accessible={false}
          focusable={false}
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
