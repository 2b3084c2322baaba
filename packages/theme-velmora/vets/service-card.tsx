/*
 * Shows one kind of care as a card with a badge and, depending on `widgetConfig`, a row of tiles,
 * a call to action or neither. The conditional block around it supplies two contexts: the list of
 * clinic types decides whether the card appears at all, and the address book helps decide whether
 * availability may be asked. Spacers among the inner blocks are drawn above the card, the others
 * become its tiles. One location serves the availability question, the card's action and the link
 * of the call to action.
 */
import {memo, useContext, useRef} from 'react';
import {useUser} from '#/corvana-core/state/user';
import type {Action, Block, BlockViewProps} from '#/corvana-core/types';
import {Arrow} from '#/corvana-ui/atoms/chevron';
import {isRtl} from '#/platform/device';
import {withQuery} from '#/platform/http/address';
import {Image} from '#/platform/images';
import {scrollToRowEnd} from '#/platform/lists/scrolled-by';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../design/face';
import {getOptimizedImageUrl} from '../design/optimized-image';
import {PlainBlocks} from '../design/plain-blocks';
import {color, spacing} from '../design/tokens';
import {openPage, send} from '../shell/ways';
import {type CardAttributes, CardGround, CardSubtitle, CardTitle, ServiceBadge} from './card-parts';
import {LOWERCASE_SPACER, points, type Size, WEBVIEW_PAGE_ID, WidgetConfig} from './constants';
import {AddressBookContext, ServiceBlocksContext} from './healthcare-conditional';
import {useSplitBlocks} from './inner-blocks';
import {type LocationTriple, locationQuery, useLocationTriple, withLocation} from './location';
import {SubServiceBlock, type TileAttributes} from './service-tile';
import {useAvailability} from './use-availability';

interface Attributes extends CardAttributes {
  /**
   * This is matched against the clinic types of the context, while `blockIdentifier` chooses whose
   * availability is asked.
   */
  backendServiceType?: string;
  widgetConfig?: WidgetConfig;
  ctaLabel?: string;
  ctaColor?: string;
  ctaWidth?: Size;
  ctaHeight?: Size;
  ctaChevronUrl?: string;
  ctaRedirectionUrl?: string;
  corvanaAction?: Action;
}

function Tiles({tiles, kind, hasArrow}: {tiles: Block[]; kind?: string; hasArrow: boolean}) {
  const scroller = useRef<ScrollView>(null);
  // The second tile of kind "clinic" with the id "a1" gets the key "clinic-a1-2". The position
  // keeps keys apart when tiles share an id or have none.
  const keyed = tiles.map((tile, index) => ({...tile, key: [kind, tile.clientId, index + 1].join('-')}));
  // The arrow is taken out of the layout and lies over the row; the outer view's `justifyContent`
  // centres it vertically.
  return (
    <View style={styles.scroller}>
      <ScrollView ref={scroller} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
        {keyed.map(({key, attributes}) => (
          <SubServiceBlock key={key} attributes={attributes as TileAttributes} />
        ))}
      </ScrollView>
      {hasArrow ? (
        <Touchable
          accessibilityRole="button"
          accessibilityLabel="More services"
          hitSlop={spacing.small}
          onPress={() => scrollToRowEnd(scroller.current)}
          style={styles.arrow}
        >
          <Arrow size={16} color={color.drawerTextHeading} />
        </Touchable>
      ) : null}
    </View>
  );
}

function CallToAction({attributes, location}: {attributes: Attributes; location: LocationTriple}) {
  // One colour serves both the label and the border.
  const {ctaLabel, ctaColor = '#EF6C00', ctaWidth, ctaHeight, ctaChevronUrl, ctaRedirectionUrl} = attributes;
  // The button lies inside the card's own touchable. The innermost one takes the press, so the
  // card's action is not sent as well.
  function handleOpenCTAWebview() {
    if (!ctaRedirectionUrl) return;
    // Parts of the location that are unknown still go along, as empty texts.
    const query = locationQuery(location.latitude, location.longitude, location.postalCode);
    openPage(WEBVIEW_PAGE_ID, {url: withQuery(ctaRedirectionUrl, query)});
  }
  return (
    <Touchable
      accessibilityRole="button"
      onPress={handleOpenCTAWebview}
      style={[styles.call, {width: points(ctaWidth), minHeight: points(ctaHeight), borderColor: ctaColor}]}
    >
      <Text style={face('medium', 'small', ctaColor)}>{ctaLabel}</Text>
      {ctaChevronUrl ? (
        <Image
          source={getOptimizedImageUrl(ctaChevronUrl, 'healthcare')}
          fit="contain"
          style={[styles.chevron, isRtl() && styles.mirrored]}
        />
      ) : null}
    </Touchable>
  );
}

/** One kind of care, shown only where it is offered. */
export const ServiceBlock = memo(function ServiceBlock({attributes, innerBlocks}: BlockViewProps<Attributes>) {
  const {backendServiceType = '', blockIdentifier, widgetConfig} = attributes;
  // While the list is undefined the card is hidden, just as when its type is not in the list.
  const {serviceableClinicTypeList} = useContext(ServiceBlocksContext);
  const location = useLocationTriple();
  // The user is spread last, so its members win over those of the address book with the same name.
  const shopper = {...useContext(AddressBookContext), ...useUser()};
  // Latitude and longitude are texts here, so a coordinate of 0 arrives as "0" and counts as
  // known. The postal code may be a number and is made a text for the same reason.
  const isLocated = Boolean(location.latitude && location.longitude && String(location.postalCode ?? ''));
  // A guest needs only a location. A logged-in shopper also needs at least one saved address, so
  // nothing is asked while the address list is absent or empty.
  const mayAsk = isLocated && (!shopper.isLoggedin || Boolean(shopper.addressList?.length));
  const description = useAvailability(blockIdentifier, location, shopper, mayAsk);
  const [spacers, tiles] = useSplitBlocks(innerBlocks, LOWERCASE_SPACER);
  // Hooks must run on every render, so this return stays below all of them; the card can appear
  // later, when the list arrives.
  if (!serviceableClinicTypeList?.includes(backendServiceType)) return null;

  const handleCorvanaAction = () => send(withLocation(attributes.corvanaAction, location));
  // The outer touchable makes the whole card react but is hidden from screen readers; the inner
  // one around the words is the button they find. The arrow counts spacers too: three tiles and
  // one spacer make 4 and show it, three tiles alone do not. The badge lies over the touchable and
  // lets presses through.
  return (
    <>
      <PlainBlocks blocks={spacers} />
      <CardGround attributes={attributes}>
        <Touchable accessible={false} focusable={false} activeOpacity={1} onPress={handleCorvanaAction} style={styles.inside}>
          <Touchable accessibilityRole="button" activeOpacity={0.7} onPress={handleCorvanaAction} style={styles.words}>
            <CardTitle attributes={attributes} />
            <CardSubtitle attributes={attributes} />
          </Touchable>
          {widgetConfig === WidgetConfig.BlockList ? (
            <Tiles tiles={tiles} kind={blockIdentifier} hasArrow={spacers.length + tiles.length > 3} />
          ) : null}
          {widgetConfig === WidgetConfig.CTA ? <CallToAction attributes={attributes} location={location} /> : null}
        </Touchable>
        <ServiceBadge attributes={attributes} description={description} style={styles.badge} />
      </CardGround>
    </>
  );
});

/**
 * The 3 below the tiles leaves room for their shadow, which reaches 2 + 4 - 3 = 3 below the edge
 * and would be cut off by the scroll view.
 */
const styles = StyleSheet.create({
  inside: {paddingVertical: spacing.md},
  words: {maxWidth: '50%', gap: spacing.mini, paddingStart: spacing.base, marginBottom: 14},
  badge: {position: 'absolute', top: spacing.small, end: spacing.small},
  scroller: {justifyContent: 'center'},
  tiles: {gap: 12, paddingHorizontal: 12, paddingBottom: 3},
  arrow: {
    position: 'absolute',
    end: spacing.mini,
    padding: spacing.mini,
    borderRadius: 14,
    backgroundColor: color.white,
    boxShadow: '0px 1px 4px #00000040',
  },
  call: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.small,
    marginStart: spacing.base,
    borderWidth: 1,
    borderRadius: 100,
  },
  chevron: {width: 5, height: 10},
  mirrored: {transform: [{scaleX: -1}]},
});
