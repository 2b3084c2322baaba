import type {NativeScrollEvent} from 'react-native';

/** Browsers count from where the row begins, and below zero where that is its right end. */
export const scrolledBy = ({contentOffset}: NativeScrollEvent): number => Math.abs(contentOffset.x);
