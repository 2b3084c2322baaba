/*
 * Draws the greeting that precedes the sign-up forms, and shares its headline, `GetStarted`, with
 * the classic form's header. Nothing here ends the greeting: the parent takes `Onboarding` away
 * when its own timer fires.
 */
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../design/face';
import {colors} from '../colors';
import {Moving, risingBy} from '../parts/moving';
import friends from '../pictures/friends.svg';

export function GetStarted() {
  return (
    <View style={styles.headlines}>
      <Text style={styles.title}>{'Let’s get\nstarted'}</Text>
      <Text style={styles.subTitle}>Help us get to know you</Text>
    </View>
  );
}

/** Greets a new shopper before the form comes. */
export function Onboarding() {
  // The picture grows from 0.8 to full size in 800 ms, well inside the two seconds for which the
  // parent shows it.
  return (
    <View style={styles.screen}>
      <Moving y={risingBy(50)}>
        <GetStarted />
      </Moving>
      <Moving scale={[0.8, {to: 1, ms: 800}]} style={styles.centred}>
        <Image source={friends} fit="contain" style={styles.picture} />
      </Moving>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, justifyContent: 'center', gap: 48, padding: 32},
  headlines: {gap: 8},
  title: {...face('bold', 'exLg', colors.text), lineHeight: 38},
  subTitle: face('book', 'base', colors.text2),
  centred: {alignSelf: 'center'},
  picture: {width: 250, height: 250},
});
