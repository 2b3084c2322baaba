/*
 * Draws a touchable dot at a hotspot's coordinates and, once it is pressed, a sheet at the bottom
 * with the hotspot's texts. Whether the sheet is open is local state, so dots open and close
 * independently. The product only lends its title as the accessibility label when the hotspot has
 * no heading.
 */
import {useState} from 'react';
import type {ProductNode} from '#/commerce/types';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {AppModal} from '#/corvana-ui/controls/app-modal';
import {Icon} from '#/platform/icons';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {RoundCloseButton} from '#/plugins/round-close-button';
import {CorvanaText} from '#/uikit/primitives/corvana-text';
import {Layout} from '#/uikit/primitives/layout';

export interface Hotspot {
  /**
   * Matched against the ids of the loaded products; a hotspot without it gets no dot.
   */
  product_gid?: string;
  /** Points from the block's upper left corner, however the picture is cropped. */
  anchor_x?: number | string;
  anchor_y?: number | string;
  caption?: string;
  heading?: string;
  content?: string;
}

/**
 * The anchor sets the ring's upper left corner, not its centre: with anchors 40 and 60 the plus
 * sign is centred at 62 and 82. The parent must be the picture's own box, because the ring is
 * positioned absolutely in it.
 */
export function ProductDot({product, hotspot}: {product: ProductNode; hotspot: Hotspot}) {
  const {anchor_x, anchor_y, caption, heading, content} = hotspot;
  const [isShown, setShown] = useState(false);
  const close = () => setShown(false);
  return (
    <>
      <Touchable
        accessibilityRole="button"
        accessibilityLabel={heading || product.title}
        onPress={() => setShown(true)}
        style={[styles.ring, {left: wholeNumber(anchor_x, 0), top: wholeNumber(anchor_y, 0)}]}
      >
        <View style={styles.disc}>
          <Icon name="plus" size={14} color="#212121" />
        </View>
      </Touchable>
      <AppModal place="bottom" visible={isShown} onClose={close} outMs={0} style={styles.sheet}>
        <RoundCloseButton onPress={close} />
        <Layout style={styles.card}>
          {caption ? <CorvanaText style={styles.caption}>{caption}</CorvanaText> : null}
          {heading ? (
            <CorvanaText accessibilityRole="header" category="h1Heading" style={styles.heading}>
              {heading}
            </CorvanaText>
          ) : null}
          {content ? <CorvanaText style={styles.content}>{content}</CorvanaText> : null}
        </Layout>
      </AppModal>
    </>
  );
}

/**
 * The ring measures 44 points, the disc's 24 plus 10 of padding on both sides, so a radius of 22
 * makes it round. Change these numbers together.
 */
const styles = StyleSheet.create({
  ring: {position: 'absolute', padding: 10, borderRadius: 22, backgroundColor: 'rgba(255,255,255,0.45)'},
  disc: {width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: 12, backgroundColor: '#FFFFFF'},
  sheet: {padding: 12},
  card: {padding: 20, borderRadius: 16, backgroundColor: '#FFFFFF'},
  caption: {fontSize: 12, color: '#6B6B6B'},
  heading: {fontSize: 22, color: '#3F3F3F'},
  content: {marginTop: 12, fontSize: 15, lineHeight: 22, color: '#5A5A5A'},
});
