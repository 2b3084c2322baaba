import {useEffect, useMemo, useState} from 'react';
import {Animated, Pressable, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {create} from 'zustand';
import {Text} from '../views';
import {type Layer, useIsTopLayer} from './layers';
import {between, moveTo} from './progress';
import type {SnackbarMessage} from './types';

const SHORT = 3000;
const LONG = 6000;
const WAY_IN = 200;
const WAY_OUT = 150;
/** Above the tabs at the foot of most pages. */
const ABOVE_FOOT = 80;

const useMessage = create<{message?: SnackbarMessage; isLeaving?: boolean}>(() => ({}));
let timer: ReturnType<typeof setTimeout> | undefined;

function hide(): void {
  clearTimeout(timer);
  useMessage.setState({isLeaving: true});
  timer = setTimeout(() => useMessage.setState({message: undefined}), WAY_OUT);
}

/** A line of text at the lower edge. The newest replaces the one that stands there. */
export function showSnackbar(message: SnackbarMessage): void {
  clearTimeout(timer);
  useMessage.setState({message: {...message}, isLeaving: false});
  timer = setTimeout(hide, message.long ? LONG : SHORT);
}

/** Every layer holds one and the topmost draws it: no sheet may lie over the message. */
export function Snackbar({layer}: {layer: Layer}) {
  const {message, isLeaving = false} = useMessage();
  return useIsTopLayer(layer) && message ? <Bar {...message} isLeaving={isLeaving} /> : null;
}

function Bar({text, rtl, action, isLeaving}: SnackbarMessage & {isLeaving: boolean}) {
  const {bottom} = useSafeAreaInsets();
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => (isLeaving ? moveTo(progress, 0, WAY_OUT) : moveTo(progress, 1, WAY_IN)).start(), [isLeaving, progress]);
  const moving = useMemo(() => ({opacity: progress, transform: [{translateY: between(progress, 25, 0)}]}), [progress]);
  const press = () => {
    if (isLeaving) return;
    hide();
    action?.onPress();
  };
  return (
    <Animated.View pointerEvents="box-none" style={[styles.place, {bottom: bottom + ABOVE_FOOT}, moving]}>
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
    </Animated.View>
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
