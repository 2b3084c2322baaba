/*
 * Draws a titled strip that scrolls sideways, with one card per fixed text. The strip's background
 * colour is handed down to each card's head, where it fills the notches, so that they look cut out
 * of the card.
 */
import {useWindowSize} from '#/platform/device';
import {SvgText} from '#/platform/icons';
import {ScrollView, StyleSheet, View, type ViewProps} from '#/platform/views';
import {ThemeText} from '../atoms/theme-text';

/**
 * Each text is also the React key of its card, so no two may be equal.
 */
const OFFERS = [
  'EXTRA 100 off above Rs 2000. Use code SAVE100.',
  'EXTRA 250 off above Rs 4000. Use code SAVE250',
  'EXTRA 10% off, up to Rs. 500, with Meridian Bank credit cards.',
];

/** A strip of three fixed offers. */
export function OfferCarousal({attributes}: {attributes?: {title?: string; backgroundColor?: string; headColor?: string}}) {
  const {title = 'Offers', backgroundColor = '#f2ffc9', headColor = '#BCD85F'} = attributes ?? {};
  return (
    <View style={{backgroundColor}}>
      <ThemeText size="md" fontFamily="medium" style={styles.title}>
        {title}
      </ThemeText>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
        {OFFERS.map((offer) => (
          <OfferCard key={offer} offer={offer} headBackgroundColor={backgroundColor} headColor={headColor} />
        ))}
      </ScrollView>
    </View>
  );
}

export function OfferCard({
  offer,
  headBackgroundColor,
  headColor,
}: {
  offer: string;
  headBackgroundColor?: string;
  headColor?: string;
}) {
  // On a window 400 wide a card takes 320, which leaves part of the next one in view.
  const {width} = useWindowSize();
  return (
    <View style={[styles.card, {width: width * 0.8}]}>
      <CarousalHead backgroundColor={headBackgroundColor} headColor={headColor} />
      <ThemeText size="md" fontFamily="medium" numberOfLines={3} style={styles.offer}>
        {offer}
      </ThemeText>
    </View>
  );
}

const NOTCH = 6.612;
/**
 * The left edge is drawn from the bottom up, hence the falling order. For 62 the line runs to
 * 68.612, then an arc bulging into the shape rises 13.224 to 55.388. The centres are 21 apart, so
 * a radius of 10.5 or more would make the notches meet.
 */
const notches = [62, 41, 20].map((middle) => `V${middle + NOTCH}a${NOTCH} ${NOTCH} 0 0 0 0 ${-2 * NOTCH}`).join('');
/** The colours come from a page and go into markup. */
const paint = (color: string) => color.replace(/[^\w#(),.% ]/g, '');

/** The torn edge of a ticket: the base colour shows through three notches. */
export function CarousalHead({
  backgroundColor = '#fff',
  headColor = '#000',
  ...props
}: ViewProps & {backgroundColor?: string; headColor?: string}) {
  // The order matters: the plain rectangle lies below, and the notched one painted over it leaves
  // it visible in the gaps.
  const shapes = `<path d="M.97 0H29.365V82H.97z" fill="${paint(backgroundColor)}"/><path d="M.97 0H29.365V82H.97${notches}z" fill="${paint(headColor)}"/>`;
  return (
    <View {...props}>
      <SvgText
        xml={`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 30 82" fill="none">${shapes}</svg>`}
        width={30}
        height={82}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  title: {padding: 12},
  row: {paddingStart: 12, paddingBottom: 18},
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginEnd: 12,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: '#FFFFFF',
  },
  offer: {flexShrink: 1, paddingHorizontal: 8},
});
