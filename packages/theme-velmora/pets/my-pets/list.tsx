/*
 * Lists the customer's pets and leads to the form for adding or editing one. useMyPets loads the
 * profiles and gives undefined while they are on their way, which MyPetsScreen shows as waiting;
 * an empty list becomes the invitation to add a pet. Adding and editing open the same page, told
 * apart by the params sent along. A first load that fails is logged and told to the customer, and
 * then counts as an empty list.
 */
import {useEffect} from 'react';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {tryTwice} from '#/platform/http/try-twice';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {useQuery} from '#/platform/query';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {onboardingRevampApiRequests, PET_DETAILS_QUERY_KEY, type PetProfile} from '../../backend/pets';
import {face} from '../../design/face';
import noPetsPicture from '../../design/pictures/pets/no-pets.svg';
import {colors} from '../../onboarding/colors';
import {Waiting} from '../../onboarding/parts/later-screen';
import {numericCustomerId} from '../../shell/customer-id';
import {openPage} from '../../shell/ways';
import {PetNameIcon, SpeciesIcon} from '../options';
import {PetLink} from '../pet-link';
import {petHeading} from '../record';
import {capitalizeFirstLetter} from '../shared';

/**
 * The form page treats a save as a new pet only with action 'ADD'; the tiles leave it out and send
 * petData instead.
 */
const addPet = () => openPage('AddMyPetsScreen', {title: 'Create pet profile', action: 'ADD'});

/**
 * The card and the pencil open the same form with the same pet, and only the page title differs.
 * They are siblings rather than nested, so a press on the pencil does not also press the card.
 */
export function MyPetTile({item}: {item: PetProfile}) {
  // Only a missing name becomes empty here; a null from the backend would pass through as null.
  const {name = '', speciesName, sex, breedName, age} = item;
  const open = (title: string) => openPage('AddMyPetsScreen', {title, petData: item});
  // Also the pencil's spoken label, as an icon alone gives a screen reader nothing to say.
  const editTitle = `Edit ${name}'s profile`;
  return (
    <View style={styles.tile}>
      <Touchable accessibilityRole="button" activeOpacity={0.7} onPress={() => open(`${name}'s profile`)} style={styles.card}>
        <View style={styles.disc}>
          <SpeciesIcon species={capitalizeFirstLetter(speciesName)} size={30} color={colors.accent} />
        </View>
        <View style={styles.words}>
          <Text style={face('bold', 'semi', colors.text2)}>{petHeading(name, speciesName, sex)}</Text>
          {breedName ? <Text style={styles.fact}>{breedName}</Text> : null}
          {age ? <Text style={styles.fact}>{age}</Text> : null}
        </View>
      </Touchable>
      <Touchable
        accessibilityRole="button"
        accessibilityLabel={editTitle}
        hitSlop={10}
        onPress={() => open(editTitle)}
        style={styles.edit}
      >
        <Icon name="edit-2" size={18} color={colors.text5} />
      </Touchable>
    </View>
  );
}

export function NoPetsAdded() {
  return (
    <View style={styles.none}>
      <Image source={noPetsPicture} fit="contain" style={styles.picture} />
      <Text accessibilityRole="header" style={styles.noneTitle}>
        You haven’t added any pets yet
      </Text>
      <View style={styles.separator}>
        <View style={styles.line} />
        <PetNameIcon size={14} color={colors.disabled} />
        <View style={styles.line} />
      </View>
      <Text style={styles.noneText}>Share few details to create a personalised experience for you and your pet.</Text>
      <PetLink text="+ Add a pet" onPress={addPet} />
    </View>
  );
}

/** Follows a save that ends only after the shopper has come back from the form: what is edited next must not bring the old back. */
function useMyPets(): PetProfile[] | undefined {
  const customerId = numericCustomerId();
  const {data, isLoadingError, error} = useQuery({
    queryKey: [PET_DETAILS_QUERY_KEY, customerId, 'list'],
    // The repeat is tryTwice's work, which is why the query's own retry is off. With gcTime 0 the
    // answer is dropped as soon as no screen uses it, so a new visit loads afresh instead of
    // starting from old profiles. The customer id in the key keeps one customer's list from
    // showing for another.
    queryFn: async () => {
      const reply = await tryTwice(() => onboardingRevampApiRequests.getPetsDetails(customerId));
      // Anything but an array has to become an empty list, because undefined means "still loading"
      // to the screen.
      return Array.isArray(reply?.response) ? reply.response : [];
    },
    retry: false,
    networkMode: 'always',
    gcTime: 0,
  });
  // An effect, so that the message comes once for a failure and not with each drawing.
  useEffect(() => {
    if (!isLoadingError) return;
    console.error('Error fetching pet details:', error);
    tell(handleAction, 'Error fetching pet details');
  }, [isLoadingError, error]);
  // isLoadingError holds only when there is no data yet. If a later reload fails, the pets already
  // shown stay.
  return isLoadingError ? [] : data;
}

/**
 * The order of the checks counts: undefined has no length, so waiting must be ruled out first.
 */
export function MyPetsScreen() {
  const pets = useMyPets();
  if (!pets) return <Waiting />;
  if (pets.length === 0) return <NoPetsAdded />;
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
      {pets.map((pet) => (
        <MyPetTile key={pet.id} item={pet} />
      ))}
      <PetLink text="+ Add another pet" onPress={addPet} />
    </ScrollView>
  );
}

/**
 * The pencil lies over the card's end, and the card's padding of 52 keeps the words clear of it:
 * 16 from the edge plus 18 for the icon makes 34, which leaves 18 between them.
 */
const styles = StyleSheet.create({
  list: {padding: 16, gap: 12},
  tile: {
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.inputBorder,
    backgroundColor: colors.white,
  },
  card: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16, paddingEnd: 52},
  disc: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.selectBackground,
  },
  words: {flex: 1, gap: 4},
  fact: face('book', 'small', colors.text5),
  edit: {position: 'absolute', end: 16},
  none: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 32},
  picture: {width: 180, height: 130},
  noneTitle: {...face('bold', 'lg', colors.text), textAlign: 'center'},
  separator: {flexDirection: 'row', alignItems: 'center', gap: 8},
  line: {width: 56, height: 1, backgroundColor: colors.seperatorColor},
  noneText: {...face('book', 'base', colors.text5), lineHeight: 20, textAlign: 'center'},
});
