/*
 * Shows a full-height welcome picture with a greeting, the customer's first name and a button to
 * the shop over its lower part. The caller decides through `isExisting` whether the words are
 * "Welcome back," or "Welcome to the fam,", and supplies the `onAction` that carries out the
 * navigation.
 */
import {useUser} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../design/face';
import {colors} from '../colors';
import {Moving, risingBy} from '../parts/moving';
import {NextButton} from '../parts/next-button';
import heart from '../pictures/heart.svg';
import welcome from '../pictures/welcome.svg';

/** Greets the customer by name, and leads to a fresh home page. */
export function WelcomeView({isExisting, onAction}: {isExisting: boolean; onAction: OnAction}) {
  const {user} = useUser();
  const {width, height} = useWindowSize();
  const [, oneAtATime] = useBusy();

  // The order matters: the second action, which replaces the page, waits for the first to finish,
  // and isn't sent if that one fails. `oneAtATime` is given both as one piece of work.
  async function startShopping() {
    await onAction({action: 'GO_TO_HOME'});
    await onAction({action: 'OPEN_HOME', params: {replacePage: true}});
  }

  return (
    <View style={[styles.screen, {height}]}>
      <Image source={welcome} fit="contain" style={{width, height: '100%'}} />
      <View style={styles.foot}>
        <Moving y={risingBy(50)} style={styles.greeting}>
          <Text style={styles.words}>{`Welcome ${isExisting ? 'back' : 'to the fam'},`}</Text>
          <View style={styles.name}>
            <Text style={[styles.words, styles.shrinks]}>{`  ${user?.firstName ?? ''}`}</Text>
            <Image source={heart} style={styles.heart} />
          </View>
        </Moving>
        <Moving scale={[0.6, {to: 1}]}>
          <NextButton title="Start Shopping" pill onPress={() => oneAtATime(startShopping)} />
        </Moving>
      </View>
    </View>
  );
}

/**
 * `foot` lies over the lowest 40% of the screen: 320 of 800. `shrinks` lets a long name give way,
 * so the heart beside it keeps its place.
 */
const styles = StyleSheet.create({
  screen: {maxHeight: '100%', backgroundColor: colors.greenGradientstart},
  foot: {position: 'absolute', start: 0, end: 0, bottom: 0, height: '40%', justifyContent: 'space-evenly', paddingHorizontal: 24},
  greeting: {alignItems: 'center', gap: 4},
  words: {...face('bold', 'xxl', colors.text), textAlign: 'center'},
  shrinks: {flexShrink: 1},
  name: {flexDirection: 'row', alignItems: 'center', gap: 8},
  heart: {width: 25, height: 25},
});
