import {useEffect} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {Image} from '#/platform/images';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../design/face';
import dogAndCatPicture from '../../design/pictures/pets/dog-and-cat.svg';
import {colors} from '../../onboarding/colors';
import {PAGE, usePageText} from '../../onboarding/page-texts';
import {Moving, type Track} from '../../onboarding/parts/moving';
import {checkNotificationPermissions} from '../shared';
import {welcomeSentence} from './sentence';

const RISE: Track = [250, {to: 0, ms: 1000, slowsDown: true}];
const GROW: Track = [0.5, {to: 1, ms: 1000, slowsDown: true}];
const HOME_AFTER = 4000;

export default function PetInfoSubmittedScreen({currentAction}: BlockViewProps) {
  const petNames = currentAction?.params?.petNames;
  const sentence = welcomeSentence(Array.isArray(petNames) ? petNames : [], usePageText(PAGE.petsSaved)?.title);
  const {top, bottom} = useSafeAreaInsets();

  // The first run ends at home, also for a shopper who leaves this screen earlier.
  useEffect(() => void setTimeout(checkNotificationPermissions, HOME_AFTER), []);

  return (
    <View style={[styles.screen, {marginTop: -top, marginBottom: -bottom}]}>
      <Moving y={RISE} scale={GROW}>
        <Image source={dogAndCatPicture} fit="contain" style={styles.picture} />
      </Moving>
      <Moving y={RISE} style={styles.words}>
        <Text accessibilityRole="header" aria-live="polite" style={styles.sentence}>
          {sentence}
        </Text>
      </Moving>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    overflow: 'hidden',
    backgroundColor: colors.greenGradientstart,
  },
  picture: {width: 240, height: 220},
  words: {width: '60%'},
  sentence: {...face('bold', 'xl', colors.text), fontSize: 24, lineHeight: 32, textAlign: 'center'},
});
