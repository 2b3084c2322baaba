import {useEffect, useState} from 'react';
import {osName, useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {onKeyboard} from '#/platform/input';
import {Animated, useAnimatedStyle, useSharedValue, withTiming} from '#/platform/motion';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {Gradient, StyleSheet, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {face} from '../../design/face';
import circlesPicture from '../../design/pictures/grounds/circles.svg';
import dogAndCatPicture from '../../design/pictures/pets/dog-and-cat.svg';
import {colors} from '../../onboarding/colors';
import {PAGE, usePageText} from '../../onboarding/page-texts';
import {PageText} from '../../onboarding/parts/page-text';
import {onboardingSource} from '../../onboarding/source';
import {openPage} from '../../shell/ways';
import PetInfoForm from '../form/pet-info-form.later';
import {UnsavedChangesModal} from '../form/unsaved-changes';
import {EMPTY_PET} from '../record';
import {checkNotificationPermissions} from '../shared';
import type {PetFormData} from '../types';
import {SkipButton} from './skip-button';
import {useFirstPets} from './use-first-pets';

const NOTHING_ENTERED = {title: 'No Information Provided', subtitle: 'You have not entered any pet details.'};
const PICTURE = 150;
/** The green reaches so far under the form, whose corners are round. */
const UNDER_FORM = 40;

function useRoomAboveForm() {
  const {top} = useSafeAreaInsets();
  const room = useSharedValue(osName() === 'android' ? 16 : 0);
  useEffect(() => {
    if (osName() === 'ios') return onKeyboard(({visible}) => room.set(withTiming(visible ? top : 0, {duration: 200})));
  }, [room, top]);
  return useAnimatedStyle(() => ({paddingTop: room.value}));
}

/** What the phone's bars leave of the window. */
function useRoom(): number {
  const {top, bottom} = useSafeAreaInsets();
  return useWindowSize().height - top - bottom;
}

export default function PetInfoScreen() {
  const height = useRoom();
  const texts = usePageText(PAGE.firstPet);
  const [formData, setFormData] = useState<Partial<PetFormData>>(EMPTY_PET);
  const [isAsking, setAsking] = useState(false);
  const {isSaving, savePets} = useFirstPets({failure: 'Some error occurred while adding pets'});
  const roomAboveForm = useRoomAboveForm();
  useEffect(() => trackBoth('pet_information_page_viewed', {source: onboardingSource()}), []);

  function handleModalProceed() {
    setAsking(false);
    trackBoth('pet_profile_skipped', {source: onboardingSource()});
    return checkNotificationPermissions();
  }

  return (
    <View style={styles.screen}>
      <Gradient
        colors={['#FBFFEB', '#E9F99A']}
        stops={[0.3, 1]}
        from={[0, 1]}
        to={[1, 0]}
        style={[styles.top, {height: height * 0.35 + UNDER_FORM}]}
      >
        <SkipButton onPress={() => setAsking(true)} />
        <View style={styles.greeting}>
          <View style={styles.words}>
            <PageText html={texts?.title} style={styles.title}>
              Tell us about your pet
            </PageText>
            <PageText html={texts?.subTitle} style={styles.subtitle}>
              Help us personalise your experience
            </PageText>
          </View>
          <View>
            <Image source={circlesPicture} fit="contain" style={styles.circles} />
            <Image source={dogAndCatPicture} fit="contain" style={styles.picture} />
          </View>
        </View>
      </Gradient>
      <Animated.View style={[styles.form, {height: height * (osName() === 'ios' ? 0.65 : 0.68)}, roomAboveForm]}>
        <PetInfoForm
          formData={formData}
          setFormData={setFormData}
          handleProceed={(pet) => savePets([pet])}
          showAddAnotherPet
          handleAddAnotherPet={(firstPetData) => isSaving || openPage('AddAnotherPetScreen', {firstPetData})}
          cta={texts?.cta || 'Next'}
          isSubmitting={isSaving}
        />
      </Animated.View>
      <UnsavedChangesModal
        {...(!Object.values(formData).some(Boolean) && NOTHING_ENTERED)}
        isModalVisible={isAsking}
        setShowModal={setAsking}
        handleLeave={() => setAsking(false)}
        handleProceed={handleModalProceed}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.backgroundColor},
  top: {overflow: 'hidden', paddingTop: 8, paddingHorizontal: 16},
  greeting: {flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 16},
  words: {flex: 1, gap: 8},
  title: face('bold', 'xl', colors.text),
  subtitle: face('book', 'base', colors.text5),
  circles: {position: 'absolute', top: -25, left: -25, width: PICTURE + 50, height: PICTURE + 50},
  picture: {width: PICTURE, height: PICTURE},
  form: {position: 'absolute', left: 0, right: 0, bottom: 0},
});
