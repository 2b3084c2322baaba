/*
 * Draws a certificate of authenticity in one of two forms: the picture at a given address, or a
 * card built here around a piece of HTML. Both take their width from useCardWidth. A picture must
 * be measured before it can be drawn, since its height follows from its own proportions, so a
 * spinner stands in until then. The built card needs no such step and grows with its text.
 */
import {useAnswer} from '#/corvana-core/state/use-answer';
import {Html} from '#/platform/html';
import {Image, imageSize} from '#/platform/images';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {TargetText, TargetView} from '../../design/campaign-target';
import {face} from '../../design/face';
import {getOptimizedImageUrl} from '../../design/optimized-image';
import wordmarkPicture from '../../design/pictures/grounds/wordmark.svg';
import promisePicture from '../../design/pictures/offers/promise.svg';
import {color, font, spacing} from '../../design/tokens';
import {DEFAULT_AUTHENTICITY_HTML} from '../constants';
import {useCardWidth} from './card-width';

/**
 * The key makes a new address start a new CertificatePicture, so one picture is not drawn with the
 * proportions of another. An empty address counts as none, and an empty HTML text gives way to the
 * default.
 */
export function AuthenticityCard({url, defaultAuthenticityHtml}: {url?: string; defaultAuthenticityHtml?: string}) {
  return url ? (
    <CertificatePicture key={url} url={url} />
  ) : (
    <ShopCertificate html={defaultAuthenticityHtml || DEFAULT_AUTHENTICITY_HTML} />
  );
}

function CertificatePicture({url}: {url: string}) {
  const width = useCardWidth();
  // The answer is height divided by width. A picture of 1000 by 1500 gives 1.5, and on a card 360
  // wide it is drawn 540 high. A height of 0 would give 0, or NaN when the width is 0 too, and
  // becomes 1. A failed measurement becomes 1 as well, so the picture gets a square instead of
  // waiting for good.
  const {answer: ratio} = useAnswer(url, () =>
    imageSize(url).then(
      ({width, height}) => height / width || 1,
      () => 1,
    ),
  );
  // Since 0 is turned into 1 above, a missing ratio means that the answer is still to come.
  if (!ratio) return <Spinner size={36} color={color.white} />;
  return (
    <Image
      testID="authenticity-image"
      accessibilityLabel="Certificate of authenticity"
      source={getOptimizedImageUrl(url, 'pdp')}
      fit="contain"
      priority="high"
      style={[styles.rounded, {width, height: width * ratio}]}
    />
  );
}

const prose = {...face('book', 'small', color.dark_grey), lineHeight: 20};
const strong = {fontFamily: font.family.gotham_bold, fontWeight: 'normal'} as const;
/**
 * The paragraphs lose their own margins, and both tags for bold share one style.
 */
const tagStyles = {p: {marginVertical: 0}, b: strong, strong};

/** For products whose maker has given none. */
function ShopCertificate({html}: {html: string}) {
  // The text gets this width less twice spacing.lg, which is the padding of styles.content; a
  // change to one needs the other. The watermark is drawn first so that it lies under the words.
  const width = useCardWidth();
  return (
    <View testID="default-authenticity-container" style={[styles.rounded, styles.card, {width}]}>
      <TargetView label="default-authenticity-very-light-image-container" style={styles.watermark}>
        <Image source={wordmarkPicture} fit="contain" style={StyleSheet.absoluteFill} />
      </TargetView>
      <TargetView label="default-authenticity-content-container" style={styles.content}>
        <TargetText label="certificate-of-authenticity-heading" style={styles.heading}>
          {'CERTIFICATE OF\nAUTHENTICITY'}
        </TargetText>
        <TargetView label="default-authenticity-divider" style={styles.rule} />
        <Html html={html} width={width - 2 * spacing.lg} baseStyle={prose} tagStyles={tagStyles} />
      </TargetView>
      <TargetView label="authorised-signatory-container" style={styles.band}>
        <TargetText label="authorised-signatory-text" style={styles.signatory}>
          {'Authorised Signatory for\nVelmora'}
        </TargetText>
        <TargetView label="velmora-promise-banner" style={styles.promise}>
          <Image source={promisePicture} fit="contain" style={StyleSheet.absoluteFill} />
        </TargetView>
      </TargetView>
    </View>
  );
}

const BAND = 68;

/**
 * The promise picture is 90 high in a band of 68, so it rises above the band by 22 and its
 * distance from the bottom. A short text still gives a card of 340, with the band pushed to its
 * lower edge. The hidden overflow of rounded cuts the watermark at the corners.
 */
const styles = StyleSheet.create({
  rounded: {overflow: 'hidden', borderRadius: 16},
  card: {minHeight: 340, justifyContent: 'space-between', backgroundColor: color.white},
  watermark: {position: 'absolute', end: 0, bottom: 0, width: 271.85, height: 225.56, opacity: 0.6},
  content: {gap: spacing.base, padding: spacing.lg, paddingBottom: spacing.xl},
  heading: {...face('bold', 'semiLg'), letterSpacing: 1},
  rule: {width: 158, height: 1, backgroundColor: color.black},
  band: {height: BAND, justifyContent: 'center', paddingHorizontal: spacing.lg, backgroundColor: color.light_orange},
  signatory: face('medium', 'small'),
  promise: {position: 'absolute', end: spacing.md, bottom: spacing.mini, width: 90, height: 90},
});
