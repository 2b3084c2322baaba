/*
 * Shows a message that slides in, stays for a while, slides out and then tells its owner. The
 * owner holds visible, while the toast holds only whether it is in or leaving. Once it has left it
 * stays away until visible has been taken back and set again.
 */
import {type ComponentType, useEffect, useEffectEvent, useState} from 'react';
import {Icon as Drawing} from '#/platform/icons';
import {Passage} from '#/platform/overlays';
import {StyleSheet, Text} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import {look} from './look';

interface ToastProps {
  visible: boolean;
  message?: string;
  Icon?: ComponentType;
  /** Until it begins to leave. */
  duration?: number;
  /** It has left: the caller then takes `visible` back. */
  onHide?(): void;
  position?: string;
  type?: string;
}

const WAY = 300;
/**
 * A type not listed here gets a black ground.
 */
const grounds: Record<string, string> = {success: '#22C55E', error: '#EF4444'};

export const WhiteTick = () => <Drawing name="check-circle" size={18} color={color.white} />;
export const WhiteCross = () => <Drawing name="x-circle" size={18} color={color.white} />;

function ShownToast({message, Icon, duration, onHide, position, type = 'default'}: ToastProps & {duration: number}) {
  const [isIn, setIn] = useState(true);
  // Calls the newest onHide without making it a dependency, so a parent that passes a new function
  // at each render does not restart the timer.
  const tellHidden = useEffectEvent(() => onHide?.());
  useEffect(() => {
    // One effect serves both phases: with a duration of 4000 it starts to leave at 4000 ms and
    // calls onHide about 300 ms later. Unmounting earlier clears the timer, and onHide is not
    // called.
    const timer = isIn ? setTimeout(() => setIn(false), duration) : setTimeout(() => tellHidden(), WAY);
    return () => clearTimeout(timer);
  }, [isIn, duration]);

  const isLow = position === 'bottom';
  return (
    <Passage
      way={{isIn, ms: WAY}}
      fades
      offset={isLow ? 100 : -100}
      pointerEvents="none"
      style={[look.row, styles.toast, isLow ? styles.low : styles.high, {backgroundColor: grounds[type] ?? '#000000'}]}
    >
      {Icon ? <Icon /> : null}
      <Text accessibilityRole="alert" style={[look.text, styles.message]}>
        {message}
      </Text>
    </Passage>
  );
}

/**
 * The key remounts the toast when duration or position changes, which starts it afresh. A new
 * message alone keeps the running time.
 */
export function CustomToast({duration = 4000, position = 'bottom', ...toast}: ToastProps) {
  return toast.visible ? <ShownToast key={`${duration} ${position}`} {...toast} duration={duration} position={position} /> : null;
}

const styles = StyleSheet.create({
  toast: {position: 'absolute', left: 20, right: 20, padding: spacing.base, borderRadius: 10, boxShadow: '0 2px 8px #00000040'},
  low: {bottom: 60},
  high: {top: 60},
  message: {flex: 1, color: color.white},
});
