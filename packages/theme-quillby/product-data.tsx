/*
 * Shows a product's title, prices and rating as `useProductDetail` returns them, with no
 * calculation of its own. The props go to that one hook unchanged, and its fields are drawn
 * directly. Subtitle, tax text and rating take no room when they are empty, while the title and
 * both prices keep their text elements.
 */
import {useProductDetail} from '#/commerce/product/purchase/use-product-detail';
import {Icon} from '#/platform/icons';
import {StyleSheet} from '#/platform/views';
import {Layout, look, SLATE, ThemeText} from './primitives';

/**
 * The props are the hook's own first parameter without null and undefined, so this type follows
 * the hook's.
 */
export function ProductData(props: NonNullable<Parameters<typeof useProductDetail>[0]>) {
  const {title, product_subtitle, salePrice, regularPrice, tax_included_text, average_rating, reviews_count} =
    useProductDetail(props);
  // The review count sits inside the rating box, so without a rating it is not shown either. With
  // a rating of 4.5 and a numeric count of 0, the star and 4.5 remain and the line below them
  // goes.
  return (
    <Layout style={styles.block}>
      <Layout style={styles.texts}>
        <ThemeText fontFamily="bold" size="lg" color={SLATE}>
          {title}
        </ThemeText>
        {product_subtitle ? (
          <ThemeText size="sm" color="#64748B">
            {product_subtitle}
          </ThemeText>
        ) : null}
        <Layout style={look.row}>
          <ThemeText fontFamily="medium" size="lg" color={SLATE}>
            {salePrice}
          </ThemeText>
          <ThemeText color="#94A3B8" style={look.struck}>
            {regularPrice}
          </ThemeText>
        </Layout>
        {tax_included_text ? (
          <ThemeText size="sm" color="#64748B">
            {tax_included_text}
          </ThemeText>
        ) : null}
      </Layout>
      {average_rating ? (
        <Layout style={styles.rating}>
          <Layout style={look.row}>
            <Icon name="star" size={16} color="#FBBF24" solid />
            <ThemeText size="md" fontFamily="medium" color={SLATE}>
              {average_rating}
            </ThemeText>
          </Layout>
          {reviews_count ? <ThemeText size="sm" color="#475569">{`${reviews_count} Review`}</ThemeText> : null}
        </Layout>
      ) : null}
    </Layout>
  );
}

const styles = StyleSheet.create({
  block: {flexDirection: 'row', alignItems: 'flex-start', gap: 12, padding: 12, backgroundColor: '#fff'},
  texts: {flex: 1, gap: 4},
  rating: {alignItems: 'center', gap: 2, padding: 8, borderRadius: 8, backgroundColor: '#F8FAFC'},
});
