import {type ReactNode, useEffect, useState} from 'react';
import {Pressable, StyleSheet} from 'react-native';

/** Milliseconds in which a second tap still belongs to the first. */
export const QUICK = 250;

/** It is no button, and a double click selects a word: here that would be the whole page. */
const STILL = {cursor: 'auto', userSelect: 'none'} as const;

/**
 * Lies over what has just come, or is on its way out. There the second of two quick taps would press what now lies under the
 * finger, close what the first has opened, or take an answer back.
 */
export function Cover({ms = QUICK}: {ms?: number}): ReactNode {
  const [isNeeded, setNeeded] = useState(true);
  useEffect(() => {
    const timer = setTimeout(setNeeded, ms, false);
    return () => clearTimeout(timer);
  }, [ms]);
  // A mere view would hand the tap on to the card or row that can be pressed around it.
  return isNeeded ? <Pressable testID="cover" accessible={false} tabIndex={-1} style={[StyleSheet.absoluteFill, STILL]} /> : null;
}

/** Milliseconds in which a shopper has not yet seen that the rows of a list have moved. */
const UNSEEN = 400;

/**
 * The last child of a row in a list that can change by itself or lose rows. A tap that was meant for the row which stood
 * there before must not remove or change this one.
 */
export const RowCover = ({place}: {place: number}): ReactNode => <Cover key={place} ms={UNSEEN} />;

/**
 * The last child of a place where one control gives way to another, such as a button to the stepper after it. The second of
 * two quick taps on the first must not press what has come. What has stood there from the start takes its first tap at once.
 */
export function SwapCover({control}: {control: string | boolean}): ReactNode {
  const [last, setLast] = useState({control, swaps: 0});
  if (last.control !== control) setLast({control, swaps: last.swaps + 1});
  return last.swaps > 0 ? <RowCover place={last.swaps} /> : null;
}
