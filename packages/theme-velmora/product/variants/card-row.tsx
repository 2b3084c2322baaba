/*
 * Draws the variants as a horizontal list of price cards and keeps a callout pointing at the
 * chosen one. The chosen index gives that card's place in the row, and from this come both the
 * callout's middle and the offset that brings the card into sight. The scroll position travels
 * through a small store that only the callout reads, so scrolling does not draw the cards again.
 */
import {useEffect, useMemo, useRef, useState} from 'react';
import {percentageOff} from '#/commerce/money/amounts';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {VariantNode} from '#/commerce/types';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {useWindowSize} from '#/platform/device';
import {List} from '#/platform/lists';
import {scrolledBy} from '#/platform/lists/scrolled-by';
import {createStore, type Store} from '#/platform/state';
import {throttle} from '#/platform/time';
import {
  getCompareAtPrice,
  getIsBestOffer,
  getIsSelected,
  getPrice,
  getPricePer100Gm,
  getVariantWeight,
} from '../../recommendations/variant-cards';
import {getSettings} from '../../settings/settings';
import {usePdpState} from '../page-state';
import {cardWidth, NewVariantTile} from './new-variant-tile';
import {unitsLeftText} from './rules';
import {GAP, INSET, styles} from './styles';
import {Tooltip} from './tooltip';

interface Subject {
  sizeChartImage?: string;
  isPharmacyTag: boolean;
}

interface CardRowProps extends Subject {
  shown: VariantNode[];
  best?: VariantNode;
  scarcest?: VariantNode;
  selectedOption?: string;
  /** The card that the callout points at; -1 for none. */
  selectedIndex: number;
  updateOption(variant: VariantNode): void;
}

/** Alone in following the row's scrolling: the cards are not drawn again. */
function FollowingTooltip({middle, useScrolled, ...subject}: Subject & {middle: number; useScrolled: Store<{x: number}>}) {
  // The callout lies outside the list, so the scrolled distance is taken off: a middle of 150
  // gives 130 at rest and 30 once the row has moved by 100.
  return <Tooltip {...subject} tooltipPosition={middle - useScrolled(({x}) => x) - 20} />;
}

export function useIsUpright(): boolean {
  const alignment = usePdpState('metafields')?.alignment_of_variant;
  // Either the shop's setting or the product's metafield is enough. Until the metafields arrive
  // the setting decides alone, so the cards may change width afterwards.
  return isLooselyTrue(getSettings().isAllVariantsMiddleAligned) || alignment?.toLowerCase() === 'middle';
}

/** The variants as price cards, with a callout under the chosen one. */
export function CardRow({shown, best, scarcest, selectedOption, selectedIndex, updateOption, ...subject}: CardRowProps) {
  const isVertical = useIsUpright();
  // Keyed by the variant's number, which is why `card` converts the full id before looking up a
  // gift text.
  const byVariant = usePdpState('variantIdToMetafields');
  // The tallest title reported so far, handed to every card. It only grows: 18.4 and then 36.2
  // give 36, and a lower report later changes nothing.
  const [maxTitleHeight, setMaxTitleHeight] = useState(0);
  const [scrolled] = useState(() => createStore({x: 0}));
  // Must stay the same function between drawings, or each drawing would start a new 50 ms interval
  // and leave `cancel` holding an old one.
  const follow = useMemo(() => throttle((x: number) => scrolled.setState({x}), 50), [scrolled]);
  // Drops a write that is still waiting when the row goes away.
  useEffect(() => follow.cancel, [follow]);

  const width = cardWidth(isVertical);
  // With cards 100 wide and a gap of 8, index 2 starts at 216 and ends at 316.
  const start = selectedIndex < 0 ? 0 : selectedIndex * (width + GAP);
  const end = start + width;
  const room = useWindowSize().width - 2 * INSET;
  const row = useRef<List<VariantNode>>(null);
  const [contentWidth, setContentWidth] = useState(0);
  /** Each choice is brought into sight once, as soon as its card is laid out. One that was tapped stays under the finger. */
  const choiceInSight = useRef<string>(undefined);
  useEffect(() => {
    // A content width short of the card's end means that the card is not laid out yet; the effect
    // runs again when the width grows.
    if (choiceInSight.current === selectedOption || contentWidth < end) return;
    choiceInSight.current = selectedOption;
    // Moves just far enough to show the card's far edge: an end of 316 in a room of 300 scrolls by
    // 16, and a card that already fits gives 0.
    row.current?.scrollToOffset({offset: Math.max(0, end - room), animated: false});
  }, [selectedOption, contentWidth, end, room]);

  function card({item: variant}: {item: VariantNode}) {
    const [price, compareAtPrice] = [getPrice(variant), getCompareAtPrice(variant)];
    return (
      <NewVariantTile
        title={variant.title}
        price={price}
        compareAtPrice={compareAtPrice}
        discount={percentageOff(price, compareAtPrice)}
        pricePer100Gm={getPricePer100Gm(getVariantWeight(variant), price)}
        qtyTextLeft={unitsLeftText(variant, scarcest)}
        freeGiftText={byVariant?.[shopifyIdHelper(variant.id, true)]?.free_gift}
        isSelected={getIsSelected(selectedOption, variant.title, shown)}
        isVertical={isVertical}
        isBestOffer={getIsBestOffer(best, variant.title)}
        bestVariant={Boolean(best)}
        maxTitleHeight={maxTitleHeight}
        onTitleLayout={(height) => setMaxTitleHeight((tallest) => Math.max(tallest, Math.round(height)))}
        updateOption={() => {
          // Noted before the update, so the effect finds this choice already dealt with and does
          // not move the row.
          choiceInSight.current = variant.title;
          updateOption(variant);
        }}
      />
    );
  }

  // The first drawing includes the chosen card even far along the row: index 9 asks for 10 cards,
  // not the usual 6.
  return (
    <>
      <List
        ref={row}
        horizontal
        accessibilityRole="radiogroup"
        data={shown}
        keyExtractor={({id}) => id}
        renderItem={card}
        initialNumToRender={Math.max(6, selectedIndex + 1)}
        showsHorizontalScrollIndicator={false}
        onContentSizeChange={setContentWidth}
        scrollEventThrottle={16}
        onScroll={({nativeEvent}) => follow(scrolledBy(nativeEvent))}
        style={styles.row}
        contentContainerStyle={styles.rowContent}
      />
      <FollowingTooltip {...subject} useScrolled={scrolled} middle={selectedIndex < 0 ? 0 : start + width / 2} />
    </>
  );
}
