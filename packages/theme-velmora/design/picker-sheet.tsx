import {useEffect, useRef} from 'react';
import {useScreenFocus} from '#/platform/navigation';
import {createStore} from '#/platform/state';
import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from './face';
import {RoundIcon} from './round-icon';
import {ThemeSheet} from './theme-sheet';
import {color, spacing} from './tokens';

export type PickSource = 'Camera' | 'Gallery' | 'document';

const SOURCES: {source: PickSource; title: string; icon: string}[] = [
  {source: 'Camera', title: 'Camera', icon: 'camera'},
  {source: 'Gallery', title: 'Gallery', icon: 'image'},
  {source: 'document', title: 'File Manager', icon: 'folder'},
];

interface PickerSheetProps {
  /** What the picture is for. */
  title: string;
  visible: boolean;
  /** A spinner stands in place of the choices. */
  isBusy?: boolean;
  onClose(): void;
  onPick(source: PickSource): void;
}

type Question = Omit<PickerSheetProps, 'visible'>;

const useQuestion = createStore<{asked?: Question}>({});

/**
 * Asks where a picture is to come from. The sheet itself stands in the app's root: the gallery opens above it, and who asks can
 * leave the page meanwhile, as a cart's lines do. An iPhone takes no more taps when a sheet goes from below the gallery.
 */
export function PickerSheet({visible, title, isBusy, onClose, onPick}: PickerSheetProps): null {
  useEffect(() => {
    if (!visible) return;
    useQuestion.setState({asked: {title, isBusy, onClose, onPick}});
    return () => useQuestion.setState({asked: undefined});
  }, [visible, title, isBusy, onClose, onPick]);
  // Left open, it would lie over the page that covers the asker's, and come up by itself when the asker is back.
  useScreenFocus(() => onClose);
  return null;
}

export function PickerSheetRoot() {
  const asked = useQuestion((state) => state.asked);
  // On its way out it looks as before.
  const last = useRef(asked);
  if (asked) last.current = asked;
  if (!last.current) return null;
  const {title, isBusy, onClose, onPick} = last.current;
  return (
    <ThemeSheet visible={Boolean(asked)} onClose={onClose} closeButton="end">
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <View style={styles.sources}>
        {isBusy ? (
          <Spinner size="large" color={color.dark_orange} />
        ) : (
          SOURCES.map(({source, title: name, icon}) => (
            <Touchable key={source} accessibilityRole="button" onPress={() => onPick(source)} style={styles.source}>
              <RoundIcon name={icon} size={56} />
              <Text style={face('medium', 'small')}>{name}</Text>
            </Touchable>
          ))
        )}
      </View>
    </ThemeSheet>
  );
}

const styles = StyleSheet.create({
  title: {...face('bold', 'md'), padding: spacing.md},
  sources: {flexDirection: 'row', justifyContent: 'center', minHeight: 108, paddingTop: spacing.nano, paddingBottom: spacing.lg},
  source: {flex: 1, alignItems: 'center', gap: spacing.small},
});
