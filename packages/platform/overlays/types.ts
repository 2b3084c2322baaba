import type {ReactNode} from 'react';
import type {ViewProps, ViewStyle} from 'react-native';

export interface OverlayProps {
  /** Decides alone: backdrop, back button, Escape and swipe only call `onClose`. */
  visible: boolean;
  onClose(): void;
  /** Comes once, after the way out has ended. */
  onHidden?(): void;
  /** How dark the page behind gets, 0 to 1. */
  backdrop?: number;
  closeOnBackdrop?: boolean;
  inMs?: number;
  outMs?: number;
  testID?: string;
  /** What screen readers call it; its first text unless told. */
  name?: string;
  children: ReactNode;
}

export interface ModalProps extends OverlayProps {
  place?: 'center' | 'top' | 'full';
  motion?: 'fade' | 'slide';
}

export interface SheetProps extends OverlayProps {
  /** Share of the window, 0.8 unless told. */
  maxHeight?: number;
  /** Whether a swipe downwards closes it. */
  swipe?: boolean;
}

/** Where something that comes and goes is heading, and how long it takes to get there. */
export interface Way {
  isIn: boolean;
  ms: number;
}

export interface PassageProps extends ViewProps {
  way: Way;
  fades?: boolean;
  /** How far below its place it is while away. */
  offset?: number;
}

export type SwipeDownProps = Pick<SheetProps, 'swipe' | 'testID' | 'onClose' | 'children'> & {style: ViewStyle};

export interface SnackbarMessage {
  text: string;
  long?: boolean;
  rtl?: boolean;
  action?: {label: string; color?: string; onPress(): void};
}

export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?(): void;
}

export interface AlertOptions {
  /** Whether a tap beside it closes it without an answer. */
  cancelable?: boolean;
}

/** The window in which an overlay is drawn. */
export interface WindowProps {
  shown: boolean;
  name?: string;
  onClose(): void;
  /** The window has gone; may be told more than once. */
  onGone(): void;
  /** The system does not show it. */
  onRefused(): void;
  children: ReactNode;
}
