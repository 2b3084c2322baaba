/*
 * Shows a campaign's pop-up over its page and stores what the shopper answers. Once the page has
 * been in front, the stored answers decide whether the pop-up is due, and the result goes into
 * `isVisible`. Each of the three ways out first stores its answer and then hides the pop-up, even
 * if storing fails. Accepting also runs the configured action.
 */
import {useEffect, useRef, useState} from 'react';
import {heightRatio} from '#/commerce/product/product';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {useTexts} from '#/corvana-screens/texts/translations';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {AppModal} from '#/corvana-ui/controls/app-modal';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {useIsFocused} from '#/platform/navigation';
import {type StyleProp, StyleSheet, type TextStyle, Touchable, View, type ViewStyle} from '#/platform/views';
import {choicesFor} from './choices';
import {getSettings} from './settings';

interface ChoiceProps {
  title: string;
  style: StyleProp<ViewStyle>;
  titleStyle: StyleProp<TextStyle>;
  onPress(): void;
}

/**
 * The styles passed in come after the basic ones, so those from the settings win.
 */
function Choice({title, style, titleStyle, onPress}: ChoiceProps) {
  return (
    <Touchable accessibilityRole="button" onPress={onPress} style={[styles.button, style]}>
      <ThemeText fontFamily="bold" style={[styles.label, titleStyle]}>
        {title}
      </ThemeText>
    </Touchable>
  );
}

export function NotificationModal({onAction}: BlockViewProps) {
  const {t} = useTexts();
  const settings = getSettings();
  const {contentKey, remindCount, deActivateModal, image} = settings;
  const [isVisible, setVisible] = useState(false);
  // The home page is also built below others, as when a guest signs in from the cart: that is no visit yet.
  const isInFront = useIsFocused();
  const isVisited = useRef(false);
  // Once true, this stays true while the component is mounted, so leaving the page and coming back
  // does not count as another visit. It is set during rendering so that `isCounted` is already
  // right in the same pass.
  isVisited.current ||= isInFront;
  const isCounted = isVisited.current && !deActivateModal;

  // Asking also counts the visit, so each run of this effect uses one up. With a `remindCount` of
  // 2, the two visits after "Remind Me Later" raise the stored count from 0 to 1 and then to 2
  // without a pop-up; at the third, 2 is no longer below 2, so it shows and the count returns to
  // 0.
  useEffect(() => {
    if (!isCounted) return;
    choicesFor(contentKey)
      .isDueAtVisit(wholeNumber(remindCount, 0))
      .then(setVisible, (error) => console.error('The answers to the campaign could not be read:', error));
  }, [contentKey, remindCount, isCounted]);
  // This return has to stay below the hooks, since React needs the same hooks in the same order at
  // each render.
  if (deActivateModal) return null;

  const choices = choicesFor(contentKey);
  // A device that keeps nothing must not hold the shopper in the pop-up.
  const hideAfter = (stored: Promise<void>) =>
    stored.catch((error) => console.error('The answer to the campaign was not kept:', error)).then(() => setVisible(false));
  // Closing is final for this `contentKey`: later visits find the mark and show nothing.
  const close = () => void hideAfter(choices.closeForGood());
  // Accepting only clears the stored answer and does not close the campaign, so the pop-up is due
  // again at the next counted visit.
  function accept() {
    void hideAfter(choices.accept());
    const action = settings.corvanaAction?.corvanaAction;
    // The action starts without waiting for the device to store the answer.
    if (action) void onAction(action);
  }

  // While another page is in front the pop-up is hidden but `isVisible` is kept, so it comes back
  // with the page if it was not answered.
  return (
    <AppModal
      visible={isVisible && isInFront}
      onClose={close}
      closeOnBackdrop={false}
      motion="slide"
      backdrop={0.6}
      style={styles.frame}
    >
      <Touchable
        accessibilityRole="button"
        accessibilityLabel={t('Close')}
        hitSlop={50}
        onPress={close}
        style={[styles.close, settings.closeIconBackgroundStyle]}
      >
        <Icon name="x" size={24} color={settings.closeIconColor || 'white'} />
      </Touchable>
      <View style={[styles.card, {borderRadius: wholeNumber(settings.modalRadius, 10)}]}>
        {image?.url ? (
          <Image
            source={image.url}
            fit="cover"
            onError={(error) => console.error('Image loading error:', error)}
            style={[styles.picture, {aspectRatio: 1 / (heightRatio(image.meta) || 1)}]}
          />
        ) : null}
        <View style={styles.buttons}>
          {settings.hidePrimaryButton ? null : (
            <Choice
              title={settings.buttonTitle || 'Buy Now'}
              style={[styles.primary, settings.buttonStyle]}
              titleStyle={[styles.primaryLabel, settings.buttonTitleStyle]}
              onPress={accept}
            />
          )}
          <Choice
            title="Remind Me Later"
            style={settings.remindMeButtonStyle}
            titleStyle={settings.remindMeButtonTitleStyle}
            onPress={() => void hideAfter(choices.remindLater())}
          />
        </View>
      </View>
    </AppModal>
  );
}

const styles = StyleSheet.create({
  frame: {padding: 20},
  close: {alignSelf: 'flex-end', marginBottom: 8, padding: 4, borderRadius: 16},
  card: {flexShrink: 1, overflow: 'hidden', backgroundColor: '#FFFFFF'},
  // A picture higher than the screen gives way to the buttons.
  picture: {width: '100%', flexShrink: 1},
  buttons: {flexDirection: 'row', gap: 10, padding: 12},
  button: {flex: 1, justifyContent: 'center', minHeight: 46, padding: 8, borderRadius: 8, backgroundColor: '#ECEDEF'},
  label: {textAlign: 'center'},
  primary: {backgroundColor: '#1A6FE0'},
  primaryLabel: {color: '#FFFFFF'},
});
