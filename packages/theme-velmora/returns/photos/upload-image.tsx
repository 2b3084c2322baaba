/*
 * Shows the photo section and, while the list has a photo, a described-issue box with a counter
 * below it. Photos and description are both held by the caller.
 */
import {StyleSheet, Text, View} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import {look} from '../../orders/parts/look';
import {form} from '../parts/look';
import {CommentBox, Heading, LONGEST_COMMENT} from '../parts/texts';
import {type PhotoProps, PhotoSection} from './photo-section';

/**
 * Looked up by the number of photos less one: one photo gives 47%, two 70%, three 92%. With four
 * or five the lookup gives undefined, and the strip gets no width of its own.
 */
const STRIP_WIDTHS = ['47%', '70%', '92%'] as const;
/**
 * Both the visible heading and the input's accessible name.
 */
const DESCRIBE = 'Please describe the issue';

const UploadTip = () => (
  <Text style={[form.paragraph, styles.tip]}>Tip: Please upload clear, non blurry images for faster return approval</Text>
);

interface DescriptionProps {
  /**
   * Removing the last photo hides the box but does not clear this text.
   */
  description: string;
  setDescription(text: string): void;
}

/**
 * The counter and `maxLength` use the same constant, so an empty box reads `0/200` and the two
 * cannot drift apart.
 */
const TextArea = ({description, setDescription}: DescriptionProps) => (
  <View style={styles.area}>
    <CommentBox
      value={description}
      onChangeText={setDescription}
      maxLength={LONGEST_COMMENT}
      accessibilityLabel={DESCRIBE}
      placeholder="Any other comments..."
    />
    <Text style={[look.small, styles.counter]}>{`${description.length}/${LONGEST_COMMENT}`}</Text>
  </View>
);

/** The photos of the classic flow's one item; once there is a photo, it asks for a description. */
export function UploadImage({heading, images, upload, ...text}: PhotoProps & DescriptionProps & {heading: string}) {
  return (
    <View style={form.section}>
      <PhotoSection
        heading={heading}
        tip={<UploadTip />}
        stripWidth={STRIP_WIDTHS[images.length - 1]}
        images={images}
        upload={upload}
      />
      {images.length > 0 ? (
        <>
          <View style={look.divider} />
          <Heading title={DESCRIBE} isRequired />
          <TextArea {...text} />
        </>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  tip: {overflow: 'hidden', padding: spacing.base, borderRadius: 10, color: color.dark_blue, backgroundColor: color.light_blue},
  area: {gap: spacing.nano},
  counter: {alignSelf: 'flex-end'},
});
