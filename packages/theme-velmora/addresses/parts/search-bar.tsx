import {Icon} from '#/platform/icons';
import {StyleSheet, Text, View} from '#/platform/views';
import {ink, look} from './look';

export const SEARCH_PLACEHOLDER = 'Search area, street, building name...';

/** Only looks like a field: the map page makes it the way to the search page. */
export function ComponentDisableSearchBar() {
  return (
    <View style={styles.strip}>
      <View style={[look.box, styles.box]}>
        <Icon name="search" size={18} color={ink.link} />
        <Text numberOfLines={1} style={[look.text, styles.words]}>
          {SEARCH_PLACEHOLDER}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {height: 50, alignItems: 'center', justifyContent: 'center'},
  box: {width: '96%', minHeight: 48, borderRadius: 16},
  words: {flex: 1, color: ink.faint},
});
