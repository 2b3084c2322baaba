/*
 * Shows an item's photos with the means to add and remove them. It switches between a wide add
 * button with a tip and a strip of tiles, by whether the list is empty. The list belongs to the
 * caller; the busy state, the sheet and every change to the list go through `upload`.
 */
import type {ReactNode} from 'react';
import {Icon} from '#/platform/icons';
import {RowCover} from '#/platform/overlays/cover';
import {type DimensionValue, ScrollView, StyleSheet, Touchable, View} from '#/platform/views';
import {PickerSheet} from '../../design/picker-sheet';
import {color, spacing} from '../../design/tokens';
import {OrderStatusColors} from '../../orders/model/colors';
import {ink, look} from '../../orders/parts/look';
import {Picture} from '../parts/product';
import {Heading} from '../parts/texts';
import type {PhotoUpload, ReturnImageRecord} from './use-photo-upload';

/**
 * Kept by leaving out the add button: four photos still show it, five do not. The upload hook does
 * not count.
 */
const MOST_PHOTOS = 5;
/**
 * Shared by the photos and the small add button, so that the strip has one height.
 */
const TILE = 64;

/** The heading once there has been a photo. */
export const MORE_PHOTOS = 'Upload relevant images';

const UploadIcon = () => (
  <View style={[look.middle, styles.plus]}>
    <Icon name="plus" size={18} color={color.white} />
  </View>
);

/**
 * The press event is not passed on, and the result is dropped; `upload.add` returns a promise on
 * Android, where it goes straight to the document picker.
 */
const UploadButton = ({isWide, onPress}: {isWide?: boolean; onPress(): unknown}) => (
  <Touchable
    accessibilityRole="button"
    accessibilityLabel="Add a photo"
    onPress={() => onPress()}
    style={[look.middle, styles.dashed, isWide ? styles.wide : styles.tile]}
  >
    <UploadIcon />
  </Touchable>
);

/**
 * `number` counts from 1 and tells the remove buttons apart for screen readers.
 */
const ClickedImage = ({url, number, onRemove}: {url: string; number: number; onRemove(): void}) => (
  <View>
    <Picture url={url} size={TILE} fit="cover" />
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={`Remove photo ${number}`}
      hitSlop={spacing.small}
      onPress={onRemove}
      style={[look.middle, styles.remove]}
    >
      <Icon name="x" size={12} color={color.white} />
    </Touchable>
    <RowCover place={number} />
  </View>
);

export interface PhotoProps {
  /**
   * Must be the list that the `setImages` given to the upload hook changes, or adding and removing
   * would not show here.
   */
  images: ReturnImageRecord[];
  upload: PhotoUpload;
}

interface PhotoSectionProps extends PhotoProps {
  heading: string;
  /** Stands while there is no photo. */
  tip: ReactNode;
  /**
   * Width of the strip of photos; it has no effect while the list is empty.
   */
  stripWidth?: DimensionValue;
}

/**
 * Removal hands back the record itself, because the hook filters by identity and a copy would not
 * match. The picker sheet stands outside both branches, so it stays mounted when the first photo
 * replaces the tip with the strip.
 */
export function PhotoSection({heading, tip, stripWidth, images, upload}: PhotoSectionProps) {
  return (
    <>
      <Heading title={heading} isRequired />
      {images.length === 0 ? (
        <>
          <UploadButton isWide onPress={upload.add} />
          {tip}
        </>
      ) : (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          style={{width: stripWidth}}
          contentContainerStyle={styles.strip}
        >
          {images.map((record, index) => (
            <ClickedImage
              key={record.firebaseUri}
              url={record.firebaseUri}
              number={index + 1}
              onRemove={() => upload.remove(record)}
            />
          ))}
          {images.length < MOST_PHOTOS ? <UploadButton onPress={upload.add} /> : null}
        </ScrollView>
      )}
      <PickerSheet
        title="Upload product images"
        visible={upload.isSheetOpen}
        isBusy={upload.isBusy}
        onClose={upload.closeSheet}
        onPick={upload.addFrom}
      />
    </>
  );
}

/**
 * The remove button sticks out of its tile by 6 at the top and the end, and the strip's padding on
 * those sides gives it room within the scroll view.
 */
const styles = StyleSheet.create({
  strip: {gap: spacing.base, paddingTop: spacing.mini, paddingEnd: spacing.mini},
  dashed: {
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: ink.orange,
    borderRadius: 10,
    backgroundColor: OrderStatusColors.Orange_100,
  },
  wide: {height: 76},
  tile: {width: TILE, height: TILE},
  plus: {width: 28, height: 28, borderRadius: 14, backgroundColor: ink.orange},
  remove: {position: 'absolute', top: -6, end: -6, width: 20, height: 20, borderRadius: 10, backgroundColor: ink.text},
});
