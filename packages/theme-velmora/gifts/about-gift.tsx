/*
 * Shows what is known about a gift, in two steps: a hook asks for the product's data, and a
 * component draws what the hook returned. Call the hook in the tile and spread its result into
 * `AboutGift` in the sheet. Rows of details win over the description, which is drawn only when
 * there are none.
 */
import {useMemo, useState} from 'react';
import {useWindowSize} from '#/platform/device';
import {Html} from '#/platform/html';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {useAdminProduct, useMetafields} from '../backend/products';
import {face} from '../design/face';
import {color, spacing} from '../design/tokens';
import {ProductDetailsTable} from '../product/information/details-table';
import {ExpandableInfoSection, SectionIcon} from '../product/information/expandable-section';
import {firstRows, highlightRowsOf, metafieldToKVPair} from '../product/information/highlight-rows';

/** Asked as soon as the tile is drawn, so that its sheet opens with the texts ready. */
export function useAboutGift(productId: string) {
  // Both requests are made at once, since it is not known yet whether there will be rows.
  const {metafields} = useMetafields({productId});
  const {productData} = useAdminProduct({productId});
  // Kept beside the data and not in the sheet's content, so the choice lasts as long as the caller
  // of this hook, even if the content is unmounted.
  const [viewMore, setViewMore] = useState(false);
  // The rows are worked out again only when the metafields change, not at each press of the
  // toggle.
  const rows = useMemo(() => metafieldToKVPair(highlightRowsOf(metafields), true, false), [metafields]);
  // A product that is not there yet gives an empty description, which `AboutGift` treats as none.
  return {rows, description: productData?.body_html ?? '', viewMore, toggleViewMore: () => setViewMore(!viewMore)};
}

/**
 * Unlike `viewMore`, its open state is its own and starts cut again at each mount.
 */
function Description({html}: {html: string}) {
  // The HTML needs its width in numbers: the window less the padding on both sides. Change
  // `paddingHorizontal` below and this sum together.
  const {width} = useWindowSize();
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <View style={styles.description}>
      <View style={!isExpanded && styles.cut}>
        <Html html={html} width={width - 2 * spacing.md} baseStyle={TEXT} />
      </View>
      <Touchable accessibilityRole="button" hitSlop={spacing.base} onPress={() => setIsExpanded(!isExpanded)}>
        <Text style={face('medium', 'small', color.orange_text)}>{`See ${isExpanded ? 'less' : 'more'}`}</Text>
      </Touchable>
    </View>
  );
}

/** The table of details where the product has one, else its description. */
export function AboutGift({rows, description, viewMore, toggleViewMore}: ReturnType<typeof useAboutGift>) {
  // Returns before the section is drawn, as its top border would otherwise show as a stray line.
  // This is also the state while both requests are under way.
  if (rows.size === 0 && !description) return null;
  return (
    <View style={styles.section}>
      {rows.size > 0 ? (
        <ExpandableInfoSection
          key="details"
          title="Product Details"
          Icon={<SectionIcon name="list" />}
          defaultState
          showChevron={false}
        >
          <ProductDetailsTable
            filteredTableData={viewMore ? rows : firstRows(rows, 3)}
            viewMore={viewMore}
            toggleViewMore={toggleViewMore}
          />
        </ExpandableInfoSection>
      ) : (
        <ExpandableInfoSection key="description" title="Product Description" Icon={<SectionIcon name="file-text" />}>
          <Description html={description} />
        </ExpandableInfoSection>
      )}
    </View>
  );
}

/**
 * Made once, so the HTML gets the same style object at each drawing.
 */
const TEXT = {...face('book', 'small'), lineHeight: 18};

/**
 * `cut` limits the height and hides the rest, so the whole description is laid out even while it
 * is folded.
 */
const styles = StyleSheet.create({
  section: {borderTopWidth: 1, borderColor: color.grey1},
  description: {gap: spacing.small, paddingHorizontal: spacing.md, paddingBottom: spacing.md},
  cut: {maxHeight: 400, overflow: 'hidden'},
});
