export type KeyboardListener = (keyboard: {visible: boolean; height: number}) => void;
