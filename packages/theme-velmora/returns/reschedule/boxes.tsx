/** The questions about the next attempt, one box each. */
import {type ReactNode, useState} from 'react';
import {ScrollView, StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../design/face';
import phonePicture from '../../design/pictures/signs/phone.svg';
import phoneGreyPicture from '../../design/pictures/signs/phone-grey.svg';
import {color, spacing} from '../../design/tokens';
import {ink, look} from '../../orders/parts/look';
import {Pill} from '../parts/choices';
import {form} from '../parts/look';
import {CommentBox, Heading} from '../parts/texts';
import {nextDays} from './attempt';
import {FIELD_HEIGHT, FloatingField} from './floating-field';

type OnText = (text: string) => void;

/**
 * The title and its explanation sit in a group of their own, with a smaller gap than the one
 * between that group and the answer.
 */
const Box = ({title, text, children}: {title: string; text?: string; children: ReactNode}) => (
  <View style={form.box}>
    <View style={styles.question}>
      <Heading title={title} />
      {text ? <Text style={[form.paragraph, styles.text]}>{text}</Text> : null}
    </View>
    {children}
  </View>
);

/**
 * Shows one day; which day is chosen is decided by `DateContainer`.
 */
const DateLabels = ({datesText, isSelected, onSelect}: {datesText: string; isSelected: boolean; onSelect(): void}) => (
  <Pill title={datesText} isSelected={isSelected} onSelect={onSelect} minHeight={30} ms={200} />
);

/**
 * `date` is a day as `YYYY-MM-DD`, or empty for none. Tapping the chosen day again reports an
 * empty string. Every kind of attempt in `neededFields` needs the date, so clearing it makes
 * `isButtonDisabled` true again.
 */
export function DateContainer({date, onDateChange}: {date: string; onDateChange: OnText}) {
  // The days stay as they were shown, also across midnight.
  const [days] = useState(() => nextDays());
  // The label can be the key because three days in a row have different weekday names.
  return (
    <Box title="Select date of delivery">
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.days}
        contentContainerStyle={[form.beside, styles.dayRow]}
      >
        {days.map(({label, value}) => (
          <DateLabels
            key={label}
            datesText={label}
            isSelected={value === date}
            onSelect={() => onDateChange(value === date ? '' : value)}
          />
        ))}
      </ScrollView>
    </Box>
  );
}

/**
 * Answers `phone_number`, which `neededFields` lists for code 5 alone, together with the date.
 */
export const PhoneNumberContainer = ({phoneNumber, onPhoneNumberChange}: {phoneNumber: string; onPhoneNumberChange: OnText}) => (
  <Box
    title="Enter alternate phone number"
    text="Please provide an alternate phone number as we were unable to reach you on the provided one"
  >
    <FloatingField
      label="Mobile number"
      keyboardType="phone-pad"
      icon={{raised: phonePicture, resting: phoneGreyPicture}}
      value={phoneNumber}
      onChangeText={onPhoneNumberChange}
    />
  </Box>
);

/**
 * The caller holds both texts. For codes 6, 8 and 9 neither may be empty, or `isButtonDisabled`
 * stays true.
 */
interface AddressContainerProps {
  address: string;
  landmark: string;
  /** The parcel stays within it. */
  defaultPincode: string | undefined;
  onAddressChange: OnText;
  onLandmarkChange: OnText;
}

/**
 * The pincode is plain text beside the landmark, not a field, so it cannot be edited here. Its box
 * has `FIELD_HEIGHT` to stand level with the landmark field, and it stays empty when no pincode is
 * known.
 */
export const AddressContainer = (props: AddressContainerProps) => (
  <Box
    title="Enter alternate address"
    text="Please provide an alternate address within the same pincode as we were unable to reach you."
  >
    <FloatingField label="Address" value={props.address} onChangeText={props.onAddressChange} />
    <View style={[form.beside, styles.secondRow]}>
      <View style={look.fill}>
        <FloatingField label="Landmark" value={props.landmark} onChangeText={props.onLandmarkChange} />
      </View>
      <View style={[look.middle, styles.pincode]}>
        <Text style={face('medium', 'base', ink.faint)}>{props.defaultPincode}</Text>
      </View>
    </View>
  </Box>
);

/**
 * The box's title and the input's accessible name.
 */
const COMMENTS = 'Enter comments (if any)';

/**
 * No entry of `neededFields` lists the comment, so leaving it empty does not hold back the
 * request. No `maxLength` is passed, unlike on the classic photo page.
 */
export const ReviewContainer = ({comment, onCommentChange}: {comment: string; onCommentChange: OnText}) => (
  <Box title={COMMENTS}>
    <CommentBox value={comment} onChangeText={onCommentChange} accessibilityLabel={COMMENTS} placeholder="Enter here" />
  </Box>
);

/**
 * `days` has a negative margin that cancels the padding of `form.box`, so the pills scroll up to
 * the box's edges. `dayRow` puts the same amount back inside, so the first pill still lines up
 * with the title. The two, and the box's padding, must change together.
 */
const styles = StyleSheet.create({
  question: {gap: spacing.nano},
  text: {marginBottom: spacing.nano},
  days: {marginHorizontal: -spacing.md},
  dayRow: {paddingHorizontal: spacing.md},
  secondRow: {marginTop: spacing.nano},
  pincode: {width: 104, height: FIELD_HEIGHT, borderRadius: 10, backgroundColor: color.gray150},
});
