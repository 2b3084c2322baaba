/*
 * Draws one touchable card that sums up the receiver: name and number on one row and, where there
 * is one, the pet's name on another. All it shows comes from `values`, it keeps no state of its
 * own, and a press anywhere on it calls `onExpand`, so the caller decides what unfolds.
 */
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {joinParts} from '#/platform/values';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import pawPicture from '../../design/pictures/pets/paw.svg';
import landmarkPicture from '../../design/pictures/places/landmark.svg';
import {color, spacing} from '../../design/tokens';
import {ink, look} from '../parts/look';
import type {AddressDetailsFormValues} from '../records/bodies';

export const PetPicture = () => <Image source={pawPicture} fit="contain" style={styles.picture} />;
export const LandmarkPicture = () => <Image source={landmarkPicture} fit="contain" style={styles.picture} />;

/** Most shoppers take their parcels themselves, so the receiver's fields stay folded until they are asked for. */
export function ReceiverCard({values, onExpand}: {values: AddressDetailsFormValues; onExpand(): void}) {
  // An empty pet name counts as none, as a missing one does, and leaves out its whole row together
  // with the picture.
  return (
    <Touchable accessibilityRole="button" activeOpacity={0.7} onPress={onExpand} style={[look.row, look.card, styles.card]}>
      <View style={styles.lines}>
        <Text style={look.quiet}>Receiver details for this address</Text>
        <View style={look.row}>
          <Icon name="phone" size={16} color={ink.quiet} />
          <Text style={[look.text, look.fill]}>{joinParts([values.receiverName, values.receiverNumber])}</Text>
        </View>
        {values.petName ? (
          <View style={look.row}>
            <PetPicture />
            <Text style={[look.text, look.fill]}>{values.petName}</Text>
          </View>
        ) : null}
      </View>
      <Chevron size={20} color={ink.text} />
    </Touchable>
  );
}

/**
 * A picture is as large as the phone icon, 16 by 16, so that the texts of both rows begin at the
 * same place.
 */
const styles = StyleSheet.create({
  card: {borderWidth: 0, backgroundColor: color.inputColor},
  lines: {flex: 1, gap: spacing.mini},
  picture: {width: 16, height: 16},
});
