/*
 * Makes the banner blocks into one button that opens a sheet. `modalOption` chooses what the sheet
 * holds: the remaining inner blocks, or the clinics with a bar below them. Whether the sheet is
 * open and which clinic is chosen are both kept here, outside the sheet, so closing it does not
 * lose the choice.
 */
import {memo, useState} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import type {Clinic} from '../backend/vets';
import {MainButton} from '../design/button';
import {face} from '../design/face';
import {PlainBlocks} from '../design/plain-blocks';
import {ThemeSheet} from '../design/theme-sheet';
import {color, spacing} from '../design/tokens';
import {ClinicList} from './clinic-list';
import {LOWERCASE_BANNER, ModalOption} from './constants';
import {useSplitBlocks} from './inner-blocks';

/**
 * With any other or no `modalOption` the sheet shows only its header.
 */
type Attributes = {title?: string; modalOption?: ModalOption};

/**
 * The bar covers the end of the clinic list, whose bottom padding of 100 must stay larger than
 * this; now 36 remain free above the bar.
 */
const BAR_HEIGHT = 64;

/** A banner that opens a sheet with consultations or clinics. */
export const ServiceDrawerBlock = memo(function ServiceDrawerBlock({attributes, innerBlocks}: BlockViewProps<Attributes>) {
  const {title, modalOption} = attributes;
  // Names are compared in lower case. The offers are drawn only in the consultation sheet.
  const [banners, offers] = useSplitBlocks(innerBlocks, LOWERCASE_BANNER);
  const [isOpen, setOpen] = useState(false);
  // Undefined until a clinic is tapped, which keeps the "Continue" button disabled.
  const [selectedClinic, setSelectedClinic] = useState<Clinic>();
  const close = () => setOpen(false);
  // The clinics ask for the whole window height, and `flexShrink` lets the sheet cut that down to
  // what it has left below the header.
  const {height} = useWindowSize();

  // The banners take no touches and are hidden from screen readers. The empty touchable laid over
  // them gets the press instead and is announced by the title.
  return (
    <>
      <View>
        <View pointerEvents="none" aria-hidden>
          <PlainBlocks blocks={banners} />
        </View>
        <Touchable
          accessibilityRole="button"
          accessibilityLabel={title}
          onPress={() => setOpen(true)}
          style={StyleSheet.absoluteFill}
        />
      </View>
      <ThemeSheet visible={isOpen} onClose={close} closeButton="none" backdrop={0.4} maxHeight={0.8} swipe style={styles.sheet}>
        <View style={styles.header}>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <Touchable accessibilityRole="button" accessibilityLabel="Close" hitSlop={spacing.base} onPress={close}>
            <Icon name="x" size={22} color={color.drawerTextHeading} />
          </Touchable>
        </View>
        {modalOption === ModalOption.Consultation ? (
          <ScrollView showsVerticalScrollIndicator={false}>
            <PlainBlocks blocks={offers} />
          </ScrollView>
        ) : null}
        {modalOption === ModalOption.Clinic ? (
          <View style={[styles.clinics, {height}]}>
            <ClinicList selectedClinic={selectedClinic} setSelectedClinic={setSelectedClinic} />
            <View style={styles.bar}>
              <MainButton title="Continue" disabled={!selectedClinic} style={styles.button} />
            </View>
          </View>
        ) : null}
      </ThemeSheet>
    </>
  );
});

const styles = StyleSheet.create({
  sheet: {paddingBottom: 32},
  header: {flexDirection: 'row', alignItems: 'center', gap: spacing.base, padding: spacing.md},
  title: {...face('bold', 'lg'), flex: 1},
  // As high as the sheet may be, so that the clinics move nothing when they come.
  clinics: {flexShrink: 1},
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: BAR_HEIGHT,
    paddingTop: spacing.base,
    paddingHorizontal: spacing.md,
    backgroundColor: color.white,
  },
  button: {flex: 1, borderRadius: 12},
});
