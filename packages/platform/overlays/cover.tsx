import {type ReactNode, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

/** Milliseconds in which a second tap still belongs to the first. */
const QUICK = 250;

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
  // Phones leave out views that show nothing, and what is not there takes no tap.
  return isNeeded ? <View collapsable={false} style={StyleSheet.absoluteFill} /> : null;
}
