/*
 * Builds the top of the product page: a pager, a strip below it and the buttons that float over
 * the pictures. useGallery is the one source for both pager and strip, which keeps them on the
 * same entry. While it loads, a skeleton covers the pager and an empty box holds the strip's
 * place. The certificate tag opens a modal whose state lives here.
 */
import {memo, useState} from 'react';
import {useProductDetail} from '#/commerce/product/purchase/use-product-detail';
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {Skeleton, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {TargetButton} from '../../design/campaign-target';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {usePdpState} from '../page-state';
import {UntilSettled} from '../until-settled';
import {AuthenticityReturnModal} from './authenticity-modal';
import {certificateOf, hasThumbnails} from './entries';
import {KeyHighlights} from './highlights/key-highlights';
import {NewSwiperV2, PRODUCT_IMAGE_HEIGHT} from './pager';
import {GalleryStrip, stripHeight} from './strip';
import {useGallery} from './use-gallery';

/** The pictures and videos at the top of the product page, and what floats over them. */
export const ProductImagesPDPV2 = memo(function ProductImagesPDPV2(props: BlockViewProps) {
  // The pager's props come as one bundle, while entries, selected and choose go to the strip.
  const {productId, entries, selected, isLoading, choose, pager} = useGallery(props);
  // The metafields decide three things below: whether there are thumbnails, whether the tag shows,
  // and which certificate opens.
  const metafields = usePdpState('metafields');
  const pdpTexts = usePdpState('pdpTexts');
  const [isCertificateOpen, setCertificateOpen] = useState(false);

  // Opening is tracked, with the product's id; closing is not.
  function openCertificate() {
    setCertificateOpen(true);
    trackBoth('view_authenticity_info', {product_id: productId, source: 'Certified Tag'});
  }

  // Order is layering here. The skeleton comes after the save and share buttons and covers them
  // while loading, and the pager stays mounted beneath it. The empty box takes its height from
  // stripHeight, so that the page below does not jump when the strip arrives. The key gives each
  // product a fresh strip. The policy flag is fixed at false, so this modal shows the certificate
  // alone.
  return (
    <View style={styles.block}>
      <View style={styles.area}>
        <NewSwiperV2 {...pager} />
        <SaveAndShare onAction={props.onAction} />
        {isLoading ? <Skeleton style={StyleSheet.absoluteFill} /> : null}
        <KeyHighlights height={PRODUCT_IMAGE_HEIGHT} productId={productId} />
        {certificateOf(metafields) ? <CertifiedTag handleAuthenticModalOpen={openCertificate} /> : null}
      </View>
      {isLoading ? (
        <View style={{height: stripHeight({entries, hasThumbnails: hasThumbnails(metafields)})}} />
      ) : (
        <GalleryStrip
          key={productId}
          entries={entries}
          selected={selected}
          hasThumbnails={hasThumbnails(metafields)}
          onChoose={choose}
        />
      )}
      <AuthenticityReturnModal
        authenticModalOpen={isCertificateOpen}
        easyReturnModalOpen={false}
        handleModalClose={() => setCertificateOpen(false)}
        metafields={metafields}
        defaultAuthenticityHtml={pdpTexts?.default_authenticity_html}
      />
      <UntilSettled />
    </View>
  );
});

/**
 * The row itself takes no touches, just its buttons do, so a swipe that starts between them
 * reaches the pager. Each button depends on its own display flag, and the row may be empty.
 */
function SaveAndShare({onAction}: {onAction: OnAction}) {
  const {product, shareProduct, displayWishlist, displayShareButton} = useProductDetail({onAction});
  // Needs the product from the line above, so the two hooks keep this order. isSaved drives the
  // heart's fill and colour as well as the label read aloud.
  const {isSaved, toggleWishList} = useProductWishList({onAction, blockData: product});
  return (
    <View pointerEvents="box-none" style={styles.buttons}>
      {displayWishlist ? (
        <TargetButton
          label="add-to-wishlist-button"
          accessibilityLabel={isSaved ? 'Remove from wishlist' : 'Add to wishlist'}
          hitSlop={spacing.nano}
          onPress={() => toggleWishList()}
          style={styles.button}
        >
          <Icon testID="product-image-wishlist-button" name="heart" solid={isSaved} size={17} color={isSaved ? '#DC2626' : INK} />
        </TargetButton>
      ) : null}
      {displayShareButton ? (
        <TargetButton
          label="share-product-button"
          accessibilityLabel="Share"
          hitSlop={spacing.nano}
          onPress={() => shareProduct()}
          style={styles.button}
        >
          <Icon name="share-2" size={15} color={INK} />
        </TargetButton>
      ) : null}
    </View>
  );
}

/**
 * Shown when the metafields name a certificate. The larger touch area makes up for its small size.
 */
function CertifiedTag({handleAuthenticModalOpen}: {handleAuthenticModalOpen(): void}) {
  return (
    <Touchable accessibilityRole="button" hitSlop={spacing.small} onPress={handleAuthenticModalOpen} style={styles.tag}>
      <Icon name="award" size={14} color={color.green} />
      <Text style={styles.tagText}>Certified</Text>
    </Touchable>
  );
}

/**
 * The components above may use it although it stands below them, because they read it when they
 * draw, after the whole module has run.
 */
const INK = '#3D3D3D';
/**
 * Shared by the round buttons and the tag. Without as const, alignItems would widen to string and
 * no longer fit a style's type.
 */
const floating = {alignItems: 'center', backgroundColor: color.white, boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)'} as const;

/**
 * The tag sits at the top end and the buttons at the bottom end, so they keep clear of each other.
 * A button is a circle of 30 with a radius of 15.
 */
const styles = StyleSheet.create({
  block: {backgroundColor: color.white},
  area: {height: PRODUCT_IMAGE_HEIGHT, overflow: 'hidden'},
  buttons: {position: 'absolute', bottom: spacing.md, end: spacing.base, flexDirection: 'row', gap: spacing.small},
  button: {...floating, width: 30, height: 30, justifyContent: 'center', borderRadius: 15},
  tag: {
    ...floating,
    position: 'absolute',
    top: spacing.base,
    end: spacing.base,
    flexDirection: 'row',
    gap: spacing.nano,
    paddingHorizontal: spacing.small,
    paddingVertical: spacing.nano,
    borderRadius: 14,
  },
  tagText: face('bold', 'nano', color.green),
});
