/*
 * Draws HTML in the ink colour of the surface it stands on, with a padding of 12 at either side.
 */
import {StyleSheet, View} from '#/platform/views';
import {HtmlText} from '../atoms/html-text';
import {useSurface} from '../atoms/surface';

export function Html({attributes: {content}}: {attributes: {content?: string}}) {
  const {ink} = useSurface();
  return (
    <View style={styles.box}>
      <HtmlText color={ink()}>{content}</HtmlText>
    </View>
  );
}

const styles = StyleSheet.create({box: {paddingHorizontal: 12}});
