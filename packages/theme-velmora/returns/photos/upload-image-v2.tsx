/*
 * Puts the photo section together with a tip whose link opens a sheet of image guidelines. Whether
 * the sheet shows is local state; the photos and their upload belong to the caller.
 */
import {useState} from 'react';
import {StyleSheet, Text, View} from '#/platform/views';
import {ThemeSheet} from '../../design/theme-sheet';
import {spacing} from '../../design/tokens';
import {look} from '../../orders/parts/look';
import {form} from '../parts/look';
import {Note} from '../parts/note';
import {Heading, TextLink} from '../parts/texts';
import {MORE_PHOTOS, type PhotoProps, PhotoSection} from './photo-section';

const WELL_LIT = 'It should cover the whole product in one frame and the image should be well-lit';

/**
 * The headings serve as React keys in the sheet, so they must differ. The texts could not, as two
 * of them are the same.
 */
const GUIDELINES = [
  {icon: 'camera', heading: 'Upload clear images', text: WELL_LIT},
  {icon: 'refresh-cw', heading: 'Multiple angles required', text: WELL_LIT},
  {icon: 'slash', heading: 'No damage products', text: 'The product must be un-used and un-damaged'},
  {
    icon: 'target',
    heading: 'Only the product you’re returning',
    text: 'The images will be accepted only if they’re of the product you want to return',
  },
];

/**
 * `size` comes after the spread and replaces the note's default of 36. Each guideline has a
 * heading, so its icon aligns at the top.
 */
const PointersInGuidelines = (guideline: (typeof GUIDELINES)[number]) => <Note {...guideline} size={25} />;

const UploadTipV2 = ({onGuidelines}: {onGuidelines(): void}) => (
  <Text style={form.paragraph}>
    Tip: Upload Clear Images Under 8MB For Faster Returns. <TextLink title="Check guidelines" onPress={onGuidelines} />
  </Text>
);

/** The photos of one item among several. */
export function UploadImageV2({images, upload}: PhotoProps) {
  // The link in the tip toggles it, closing the sheet clears it. The tip shows only while there is
  // no photo, so the sheet is opened from that state alone.
  const [showsGuidelines, setShowsGuidelines] = useState(false);
  // `hasUploaded` survives removal. After the only photo is added and removed, the tip returns but
  // the heading stays `MORE_PHOTOS`.
  return (
    <>
      <PhotoSection
        heading={upload.hasUploaded ? MORE_PHOTOS : 'Upload images for your product’s issue'}
        tip={<UploadTipV2 onGuidelines={() => setShowsGuidelines(!showsGuidelines)} />}
        images={images}
        upload={upload}
      />
      <ThemeSheet visible={showsGuidelines} onClose={() => setShowsGuidelines(false)}>
        <View style={[form.section, styles.guidelines]}>
          <Heading title="Image guidelines" />
          <View style={look.divider} />
          {GUIDELINES.map((guideline) => (
            <PointersInGuidelines key={guideline.heading} {...guideline} />
          ))}
        </View>
      </ThemeSheet>
    </>
  );
}

const styles = StyleSheet.create({guidelines: {gap: spacing.md, paddingBottom: spacing.lg}});
