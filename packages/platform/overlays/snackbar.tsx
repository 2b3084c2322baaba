import {useEffect} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {create} from 'zustand';
import {useIsFocused} from '../navigation';
import {readOut} from '../reader';
import {Text} from '../views';
import {Cover} from './cover';
import {type Layer, useIsTopLayer} from './layers';
import {Passage} from './passage';
import type {SnackbarMessage, Way} from './types';

const SHORT = 3000;
const LONG = 6000;
const COMING: Way = {isIn: true, ms: 200};
const LEAVING: Way = {isIn: false, ms: 150};
/** Above the tabs at the foot of most pages. */
const ABOVE_FOOT = 80;

/** A tap that was meant for the message's button can come so much later than the message has gone. */
const TOO_LATE = 400;

interface State {
  message?: SnackbarMessage;
  way: Way;
  below: {height: number}[];
  /** The message's button, for as long as taps may be meant for it. */
  button?: {width?: number; height?: number; isMirrored?: boolean};
}

const useMessage = create<State>(() => ({way: COMING, below: []}));
let timer: ReturnType<typeof setTimeout> | undefined;

function hide(): void {
  clearTimeout(timer);
  useMessage.setState({way: LEAVING});
  timer = setTimeout(() => {
    useMessage.setState({message: undefined});
    timer = setTimeout(() => useMessage.setState({button: undefined}), TOO_LATE);
  }, LEAVING.ms);
}

/** A line of text at the lower edge. The newest replaces the one that stands there. */
export function showSnackbar(message: SnackbarMessage): void {
  clearTimeout(timer);
  readOut(message.text);
  // A button of the same size as the last one does not tell its size again.
  useMessage.setState(({button}) => ({
    message: {...message},
    way: COMING,
    button: message.action && {...button, isMirrored: message.rtl},
  }));
  timer = setTimeout(hide, message.long ? LONG : SHORT);
}

/** Takes this text away before its time. Any other stays. */
export function withdrawSnackbar(text: string): void {
  if (useMessage.getState().message?.text === text) hide();
}

/** For what stands above the usual foot of its page, such as a floating bar: while the page is in front, messages stand higher by it. */
export function useMessagesAbove(height: number): void {
  const isInFront = useIsFocused();
  useEffect(() => {
    if (!isInFront || height === 0) return;
    const bar = {height};
    useMessage.setState(({below}) => ({below: [...below, bar]}));
    return () => useMessage.setState(({below}) => ({below: below.filter((other) => other !== bar)}));
  }, [isInFront, height]);
}

/** Every layer holds one and the topmost draws it: no sheet may lie over the message. */
export function Snackbar({layer}: {layer: Layer}) {
  const isInUse = useMessage(({message, button}) => Boolean(message || button));
  return useIsTopLayer(layer) && isInUse ? <Place /> : null;
}

function Place() {
  const {message, way, below, button} = useMessage();
  const insets = useSafeAreaInsets();
  const bottom = below.reduce((sum, {height}) => sum + height, insets.bottom + ABOVE_FOOT);
  return (
    <>
      {message && <Bar {...message} way={way} bottom={bottom} />}
      {button && !way.isIn && (
        <View pointerEvents="box-none" style={[styles.place, styles.row, button.isMirrored && styles.mirrored, {bottom}]}>
          <View pointerEvents="box-none" style={{width: button.width, height: button.height}}>
            <Cover ms={LEAVING.ms + TOO_LATE} />
          </View>
        </View>
      )}
    </>
  );
}

function Bar({text, rtl, action, way, bottom}: SnackbarMessage & {way: Way; bottom: number}) {
  const press = () => {
    if (!way.isIn) return;
    hide();
    action?.onPress();
  };
  return (
    <Passage way={way} fades offset={25} pointerEvents="box-none" style={[styles.place, {bottom}]}>
      <View
        accessibilityRole="alert"
        accessibilityLiveRegion="polite"
        pointerEvents="box-none"
        style={[styles.bar, rtl && styles.mirrored]}
      >
        {/* A mere text keeps nobody from the button that lies under it. On phones only a view can let taps through. */}
        <View pointerEvents="none" style={styles.words}>
          <Text style={[styles.text, rtl && styles.rtlText]}>{text}</Text>
        </View>
        {action && (
          <Pressable
            accessibilityRole="button"
            onPress={press}
            onLayout={({nativeEvent: {layout}}) => useMessage.setState({button: {...layout, isMirrored: rtl}})}
            style={styles.button}
          >
            <Text style={[styles.action, action.color ? {color: action.color} : null]}>{action.label}</Text>
          </Pressable>
        )}
      </View>
    </Passage>
  );
}

const styles = StyleSheet.create({
  place: {position: 'absolute', left: 16, right: 16, zIndex: 1},
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 8,
    backgroundColor: '#26292E',
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.2)',
  },
  mirrored: {flexDirection: 'row-reverse'},
  words: {flex: 1},
  text: {fontSize: 14, lineHeight: 20, color: '#FFF'},
  rtlText: {textAlign: 'right', writingDirection: 'rtl'},
  /** As high as the bar, and up to its end. */
  button: {alignSelf: 'stretch', justifyContent: 'center', marginVertical: -12, marginHorizontal: -16, paddingHorizontal: 16},
  row: {flexDirection: 'row', justifyContent: 'flex-end'},
  action: {fontSize: 14, fontWeight: '600', color: '#8AB4F8'},
});
