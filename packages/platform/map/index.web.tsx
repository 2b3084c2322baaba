/** The phones' map library does not load in a browser. This one can be dragged, zoomed, and moved with the arrow keys. */
import {
  type CSSProperties,
  createContext,
  type KeyboardEvent,
  type PointerEvent,
  type ReactNode,
  useContext,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {StyleSheet, View} from 'react-native';
import {Icon} from '../icons';
import type {Position} from '../location/types';
import {Ground} from './ground.web';
import {type Point, toPoint, toPosition, worldWidth} from './projection';
import type {MapViewProps, MarkerProps} from './types';

export type {MapHandle, MapViewProps, MarkerProps} from './types';

/**
 * Limits of the zoom, which `allowed` keeps for the first region as well as for buttons and wheel.
 */
const [FARTHEST, NEAREST] = [12, 19];
/**
 * The first camera is chosen before the view has been measured, so a width is assumed.
 */
const PHONE_WIDTH = 390;
/**
 * Milliseconds. One turn of a wheel sends many events, and each would otherwise be a whole step.
 */
const WHEEL_PAUSE = 250;
/**
 * Pixels by which the middle moves, so the ground goes the opposite way.
 */
const arrows: Record<string, Point> = {
  ArrowLeft: {x: -40, y: 0},
  ArrowRight: {x: 40, y: 0},
  ArrowUp: {x: 0, y: -40},
  ArrowDown: {x: 0, y: 40},
};

/**
 * Cameras are replaced and not changed: a drag keeps the one it began with.
 */
interface Camera {
  middle: Position;
  zoom: number;
}

/**
 * Rounds before it limits: 14.6 becomes 15, and 20 becomes 19.
 */
const allowed = (zoom: number) => Math.max(FARTHEST, Math.min(NEAREST, Math.round(zoom)));
/**
 * Finds the zoom at which the assumed width shows `longitudeDelta` degrees. Half as many degrees
 * give one zoom more. The region's `latitudeDelta` has no say.
 */
const cameraFor = ({latitude, longitude, longitudeDelta}: MapViewProps['initialRegion']): Camera => ({
  middle: {latitude, longitude},
  zoom: allowed(Math.log2((PHONE_WIDTH * 360) / longitudeDelta / worldWidth(0))),
});

/**
 * Moves the middle by pixels at the camera's own zoom, going through world points and back to
 * degrees.
 */
function shifted({middle, zoom}: Camera, by: Point): Camera {
  const {x, y} = toPoint(middle, zoom);
  return {middle: toPosition({x: x + by.x, y: y + by.y}, zoom), zoom};
}

/**
 * Tells markers where the map stands. Outside a map it is undefined, and a marker draws nothing.
 */
const CameraContext = createContext<Camera | undefined>(undefined);

/**
 * Keeps one camera, from which the ground and the markers are placed. While a drag lasts, `show`
 * only redraws; `settle` also tells `onRegion`, once a drag has ended or after a key, a button,
 * the wheel or `animateTo`. `initialRegion` counts for the first drawing only.
 */
export function MapView({initialRegion, onRegion, handle, style, children}: MapViewProps): ReactNode {
  const [camera, setCamera] = useState(() => cameraFor(initialRegion));
  const [size, setSize] = useState({width: 0, height: 0});
  // `reached` is missing until the pointer moves, so a mere press reports no new region.
  const drag = useRef<{from: Point; camera: Camera; reached?: Camera}>(undefined);
  const lastWheel = useRef(0);
  // The state is renewed only with the next drawing; this tells at once where the map stands.
  const shown = useRef(camera);

  function show(next: Camera) {
    shown.current = next;
    setCamera(next);
  }
  function settle(next: Camera) {
    show(next);
    // Degrees per pixel at this zoom, which turn the measured size into the spans of the region.
    const degrees = 360 / worldWidth(next.zoom);
    onRegion?.({...next.middle, latitudeDelta: size.height * degrees, longitudeDelta: size.width * degrees});
  }
  useImperativeHandle(handle, () => ({
    // Jumps there without steps in between, and reports the region like any other move.
    animateTo: (region) => settle(cameraFor(region)),
    async stop() {
      // A drag that is under way is settled first, so the answer is the middle it has reached.
      // Moves that follow are ignored until the next press.
      end();
      return shown.current.middle;
    },
  }));

  const zoomBy = (steps: number) => settle({...camera, zoom: allowed(camera.zoom + steps)});

  function begin({clientX, clientY, currentTarget, pointerId}: PointerEvent) {
    drag.current = {from: {x: clientX, y: clientY}, camera};
    // The map goes on getting the moves when the pointer leaves it.
    currentTarget.setPointerCapture?.(pointerId);
  }
  function move({clientX, clientY}: PointerEvent) {
    const held = drag.current;
    if (!held) return;
    // Counted from where the drag began and not from the last move, so nothing adds up or gets
    // lost. A finger going from 100 to 70 moves the middle 30 pixels to the right, and the ground
    // follows the finger.
    held.reached = shifted(held.camera, {x: held.from.x - clientX, y: held.from.y - clientY});
    show(held.reached);
  }
  function end() {
    // The finger may be lifted before its last move has been drawn.
    if (drag.current?.reached) settle(drag.current.reached);
    // A second call, as by `stop` and then by lifting the finger, finds no drag and reports
    // nothing.
    drag.current = undefined;
  }
  function press({key}: KeyboardEvent) {
    if (arrows[key]) settle(shifted(camera, arrows[key]));
  }
  function wheel({deltaY, timeStamp}: {deltaY: number; timeStamp: number}) {
    if (timeStamp - lastWheel.current < WHEEL_PAUSE) return;
    lastWheel.current = timeStamp;
    // Only the direction counts, not the distance: turning down goes one zoom out.
    zoomBy(-Math.sign(deltaY));
  }

  // The world point of the middle; half the view's size less gives the corner for the ground.
  const {x, y} = toPoint(camera.middle, camera.zoom);
  return (
    <View style={[styles.frame, style]} onLayout={({nativeEvent}) => setSize(nativeEvent.layout)}>
      <div
        role="application"
        aria-label="Map"
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys move it
        tabIndex={0}
        style={surface}
        onPointerDown={begin}
        onPointerMove={move}
        onPointerUp={end}
        onPointerCancel={end}
        onKeyDown={press}
        onWheel={wheel}
      >
        <Ground corner={{x: x - size.width / 2, y: y - size.height / 2}} zoom={camera.zoom} size={size} />
        <CameraContext value={camera}>{children}</CameraContext>
      </div>
      <div style={buttons}>
        <button type="button" aria-label="Zoom in" style={button} onClick={() => zoomBy(1)}>
          <Icon name="plus" size={18} color="#1A1A1D" />
        </button>
        <button type="button" aria-label="Zoom out" style={button} onClick={() => zoomBy(-1)}>
          <Icon name="minus" size={18} color="#1A1A1D" />
        </button>
      </div>
    </View>
  );
}

/**
 * Stands at the middle of the view and is moved from there by its distance in world pixels. The
 * first shift centres it on its own size, so the place lies under the middle of its content.
 */
export function Marker({at, title, children}: MarkerProps): ReactNode {
  const camera = useContext(CameraContext);
  if (!camera) return null;
  const [here, middle] = [toPoint(at, camera.zoom), toPoint(camera.middle, camera.zoom)];
  const transform = `translate(-50%, -50%) translate(${here.x - middle.x}px, ${here.y - middle.y}px)`;
  return (
    <div
      title={title}
      style={{position: 'absolute', left: '50%', top: '50%', width: 'max-content', pointerEvents: 'none', transform}}
    >
      {children}
    </div>
  );
}

/**
 * Cuts off tiles and markers that reach beyond the view.
 */
const styles = StyleSheet.create({frame: {overflow: 'hidden', backgroundColor: '#F1EFE9'}});
/**
 * Without `touchAction: 'none'` the browser would take a finger's drag for scrolling and cancel
 * the pointer.
 */
const surface: CSSProperties = {position: 'absolute', inset: 0, cursor: 'grab', touchAction: 'none', userSelect: 'none'};
/**
 * The buttons lie beside the surface and not in it, so pressing one begins no drag.
 */
const buttons: CSSProperties = {position: 'absolute', right: 12, top: '50%', display: 'grid', gap: 6};
const button: CSSProperties = {
  width: 36,
  height: 36,
  border: 0,
  borderRadius: 10,
  display: 'grid',
  placeItems: 'center',
  padding: 0,
  background: '#fff',
  boxShadow: '0 1px 4px #0003',
  cursor: 'pointer',
};
