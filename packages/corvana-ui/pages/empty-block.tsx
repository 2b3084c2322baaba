import type {OnAction} from '#/corvana-core/types';
import {useWindowSize} from '#/platform/device';
import {SvgText} from '#/platform/icons';
import {useNavigation} from '#/platform/navigation';
import {StyleSheet, View} from '#/platform/views';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';
import {Button} from '../controls/button';
import {emptyDrawings} from './empty-drawings';

interface EmptyBlockAttributes {
  /** "empty-cart" and "not-found" have a drawing; only the first has a button. */
  type?: string;
  title?: string;
  description?: string;
  buttonText?: string;
}

/** A whole screen that says that there is nothing. */
export function EmptyBlock({attributes, onAction}: {attributes: EmptyBlockAttributes; onAction?: OnAction}) {
  const {type = '', title, description, buttonText = 'Continue Shopping'} = attributes;
  const {height} = useWindowSize();
  const {ground, ink} = useSurface();
  // Behind a tab lies no screen to go back to.
  const isTab = useNavigation()?.getState()?.type === 'tab';
  const drawing = emptyDrawings.get(type);
  return (
    <View style={[styles.screen, {height, backgroundColor: ground}]}>
      {drawing ? <SvgText xml={drawing} width={200} height={150} /> : null}
      {title ? (
        <ThemeText size="lg" fontFamily="medium" color={ink()} style={styles.text}>
          {title}
        </ThemeText>
      ) : null}
      {description ? (
        <ThemeText size="sm" color={ink('#6B7280')} style={styles.text}>
          {description}
        </ThemeText>
      ) : null}
      {type === 'empty-cart' && onAction && !isTab ? (
        <Button title={buttonText} onPress={() => onAction({action: 'GO_BACK'})} buttonStyle={styles.button} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  // The header takes a part of the window: without the padding the content would stand too low.
  screen: {alignItems: 'center', justifyContent: 'center', gap: 8, paddingHorizontal: 32, paddingBottom: 120},
  text: {textAlign: 'center'},
  button: {marginTop: 12, paddingVertical: 12, paddingHorizontal: 24},
});
