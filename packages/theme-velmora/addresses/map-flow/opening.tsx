import {createStore} from '#/platform/state';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {ink} from '../parts/look';

const useOpenings = createStore({count: 0});

const change = (by: number) => useOpenings.setState(({count}) => ({count: count + by}));

/** For the questions that come before a page of the map flow can open. */
export async function whileOpening<Answer>(question: Promise<Answer>): Promise<Answer> {
  change(1);
  try {
    return await question;
  } finally {
    change(-1);
  }
}

/** Stands over every page, since each can lead to an address. It takes no taps: who will not wait goes on. */
export function AddressOpening() {
  const isOpening = useOpenings(({count}) => count > 0);
  if (!isOpening) return null;
  return (
    <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.middle]}>
      <Spinner size="large" color={ink.accent} />
    </View>
  );
}

const styles = StyleSheet.create({middle: {alignItems: 'center', justifyContent: 'center'}});
