import {useEffect} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {create} from 'zustand';
import {useIsFocused} from '../navigation';
import {Text} from '../views';
import {type Layer, useIsTopLayer} from './layers';
import {Passage} from './passage';
import type {SnackbarMessage, Way} from './types';

const SHORT = 3000;
const LONG = 6000;
const COMING: Way = {isIn: true, ms: 200};
const LEAVING: Way = {isIn: false, ms: 150};
/** Above the tabs at the foot of most pages. */
const ABOVE_FOOT = 80;

const useMessage = create<{message?: SnackbarMessage; way: Way; below: {height: number}[]}>(() => ({way: COMING, below: []}));
let timer: ReturnType<typeof setTimeout> | undefined;

function hide(): void {
  clearTimeout(timer);
  useMessage.setState({way: LEAVING});
  timer = setTimeout(() => useMessage.setState({message: undefined}), LEAVING.ms);
}

/** A line of text at the lower edge. The newest replaces the one that stands there. */
export function showSnackbar(message: SnackbarMessage): void {
  clearTimeout(timer);
  useMessage.setState({message: {...message}, way: COMING});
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
  const {message, way, below} = useMessage();
  const above = below.reduce((sum, {height}) => sum + height, ABOVE_FOOT);
  return useIsTopLayer(layer) && message ? <Bar {...message} way={way} above={above} /> : null;
}

function Bar({text, rtl, action, way, above}: SnackbarMessage & {way: Way; above: number}) {
  const {bottom} = useSafeAreaInsets();
  const press = () => {
    if (!way.isIn) return;
    hide();
    action?.onPress();
  };
  return (
    <Passage way={way} fades offset={25} pointerEvents="box-none" style={[styles.place, {bottom: bottom + above}]}>
      <View
        accessibilityRole="alert"
        accessibilityLiveRegion="polite"
        // A mere text keeps nobody from the button that lies under it.
        pointerEvents={action ? 'auto' : 'none'}
        style={[styles.bar, rtl && styles.mirrored]}
      >
        <Text style={[styles.text, rtl && styles.rtlText]}>{text}</Text>
        {action && (
          <Pressable accessibilityRole="button" hitSlop={12} onPress={press}>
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
  text: {flex: 1, fontSize: 14, lineHeight: 20, color: '#FFF'},
  rtlText: {textAlign: 'right', writingDirection: 'rtl'},
  action: {fontSize: 14, fontWeight: '600', color: '#8AB4F8'},
});
