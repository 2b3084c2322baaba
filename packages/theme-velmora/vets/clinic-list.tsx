/*
 * Shows the clinics for the shopper's location as cards of which one can be chosen. The location
 * goes into both the cache key and the request, so a new latitude, longitude or postal code asks
 * for its own answer. A grey card stands in while the answer is awaited, and an answer without
 * clinics shows nothing. The choice is held by the parent: a tap hands the whole clinic up, and it
 * comes back as `selectedClinic` to mark its card.
 */
import {memo} from 'react';
import {shopFile} from '#/commerce/web-view/shop-origins';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {List} from '#/platform/lists';
import {dayjs} from '#/platform/time';
import {Skeleton, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {type Clinic, GET_SERVICE_CLINICS, healthcare} from '../backend/vets';
import {face} from '../design/face';
import {getOptimizedImageUrl} from '../design/optimized-image';
import {color, spacing} from '../design/tokens';
import {useLocationTriple} from './location';
import {useCachedAnswer} from './use-cached-answer';

/** The backend's number of the one service by which clinics are listed. */
const SERVICE = 1;

/** "21:30:00" is "9:30pm"; nothing for what is no time. */
export function closingTime(text?: string): string | undefined {
  // The last argument makes parsing strict: "21:30" without seconds is refused. An absent text is
  // parsed as an empty one and is refused too.
  const time = dayjs(text ?? '', 'HH:mm:ss', true);
  return time.isValid() ? time.format('h:mma') : undefined;
}

function ClinicCard({clinic, isSelected, onSelect}: {clinic: Clinic; isSelected: boolean; onSelect(): void}) {
  // When this is undefined, the card leaves out both the dot and the closing words.
  const closes = closingTime(clinic.operating_hours_end);
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isSelected}
      activeOpacity={0.8}
      onPress={onSelect}
      style={[styles.card, isSelected && styles.selected]}
    >
      <Image source={getOptimizedImageUrl(shopFile('clinic.svg'), 'healthcare')} style={styles.picture} />
      <View style={styles.row}>
        <Text style={styles.name}>{clinic.display_name}</Text>
        <Icon name="navigation" size={13} color={color.grey3} />
        <Text style={styles.fact}>2 km</Text>
      </View>
      <Text style={styles.fact}>{clinic.address}</Text>
      <View style={styles.row}>
        <Icon name="clock" size={13} color={color.grey3} />
        <Text style={styles.state}>{clinic.is_active === true ? 'Open' : 'Closed'}</Text>
        {closes ? <Text style={styles.fact}>•</Text> : null}
        {closes ? <Text style={styles.fact}>{`Closes ${closes}`}</Text> : null}
      </View>
      <View style={styles.line} />
      <Touchable accessible={false} focusable={false} onPress={() => {}}>
        <Text style={styles.more}>Know More About Clinic</Text>
      </Touchable>
    </Touchable>
  );
}

interface ClinicListProps {
  selectedClinic?: Clinic;
  setSelectedClinic(clinic: Clinic): void;
}

/**
 * The parent passes its state setter, which stays the same between renders, so `memo` spares the
 * list when the parent renders for another reason, such as the sheet opening.
 */
export const ClinicList = memo(function ClinicList({selectedClinic, setSelectedClinic}: ClinicListProps) {
  const {latitude, longitude, postalCode} = useLocationTriple();
  const {answer, isAwaited} = useCachedAnswer([GET_SERVICE_CLINICS, latitude, longitude, postalCode], () =>
    healthcare.getServiceClinics(SERVICE, latitude, longitude, postalCode),
  );
  if (isAwaited) return <Skeleton style={[styles.card, styles.awaited]} />;
  const clinics = answer?.data;
  // The answer may be absent or carry something other than a list, so its shape is checked before
  // its length is read.
  if (!Array.isArray(clinics) || clinics.length === 0) return null;
  // Choosing a clinic leaves `data` as it was; `extraData` is what tells the list to draw its rows
  // again. Clinics are compared by `id`, so the mark survives a fresh answer with new objects. The
  // check for a chosen clinic comes first, as otherwise a clinic without an `id` would equal the
  // missing choice.
  return (
    <List
      data={clinics}
      extraData={selectedClinic}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.list}
      renderItem={({item}) => (
        <ClinicCard
          clinic={item}
          isSelected={Boolean(selectedClinic) && item.id === selectedClinic?.id}
          onSelect={() => setSelectedClinic(item)}
        />
      )}
    />
  );
});

/**
 * A selected card has a thicker border and less padding, 1.5 + 11.5 against 1 + 12, so its content
 * stays 13 from the edge and does not jump.
 */
const styles = StyleSheet.create({
  list: {paddingHorizontal: spacing.md, paddingBottom: 100},
  card: {
    marginTop: 8,
    gap: spacing.small,
    padding: 12,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: '#E1E1E1',
    backgroundColor: color.white,
  },
  awaited: {height: 240, marginHorizontal: spacing.md, borderWidth: 0, backgroundColor: color.grey1},
  selected: {padding: 11.5, borderWidth: 1.5, borderColor: '#646DB0', backgroundColor: '#F2F2FE'},
  picture: {height: 133, borderRadius: 10, overflow: 'hidden'},
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.mini},
  name: {...face('bold', 'base'), flex: 1},
  fact: face('book', 'mini', color.drawerTextBody),
  state: face('medium', 'mini', color.text_green),
  line: {height: 1, backgroundColor: color.grey1},
  more: {...face('medium', 'small', '#646DB0'), textAlign: 'center', paddingVertical: 2},
});
