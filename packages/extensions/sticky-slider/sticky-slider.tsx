/*
 * Shows the configured messages as a looping carousel that the shopper can close slide by slide.
 * Two things are remembered on a close: the slide's id, in this component alone, and the number of
 * closes, on the device. Once that number reaches the limit the whole slider disappears, until a
 * new contentKey starts the count again.
 */
import {useEffect, useState} from 'react';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {useTexts} from '#/corvana-screens/texts/translations';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Carousel} from '#/platform/carousel';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {checkContentAndUpdateCount, incrementHiddenCount} from './close-count';
import {getSettings, SLIDE_HEIGHT, type StickySlide} from './settings';

function Slide({slide, onAction, onClose}: {slide: StickySlide; onAction: OnAction; onClose(): void}) {
  const {t} = useTexts();
  const {hideCloseIcon, closeIconColor, closeIconBackgroundStyle} = getSettings();
  // Without an action the button is still drawn, but a press does nothing.
  const action = slide.corvanaAction?.corvanaAction;
  return (
    <View style={[styles.slide, slide.sliderContainerStyle]}>
      {slide.thumbnailImage?.url ? (
        <Image source={slide.thumbnailImage.url} fit="cover" style={[styles.thumbnail, slide.dealThumbnailImageStyle]} />
      ) : null}
      <ThemeText size="sm" numberOfLines={2} style={[styles.message, slide.sliderTitleTextStyle]}>
        {slide.sliderTitle || 'Enter your slider message here.'}
      </ThemeText>
      <Touchable
        accessibilityRole="button"
        onPress={() => action && void onAction(action)}
        style={[styles.button, slide.buttonContainerStyle]}
      >
        <ThemeText size="sm" fontFamily="bold" color="#FFFFFF" style={slide.buttonTextStyle}>
          {slide.buttonText || 'BUTTON'}
        </ThemeText>
      </Touchable>
      {hideCloseIcon ? null : (
        <Touchable
          accessibilityRole="button"
          accessibilityLabel={t('Close message')}
          hitSlop={10}
          onPress={onClose}
          style={[styles.close, closeIconBackgroundStyle]}
        >
          <Icon name="x" size={18} color={closeIconColor || 'black'} />
        </Touchable>
      )}
    </View>
  );
}

export function StickySlider({onAction}: BlockViewProps) {
  const settings = getSettings();
  // Made a string because the stored key is compared with ===.
  const contentKey = String(settings.contentKey || 'key');
  const {width} = useWindowSize();
  // Lost on unmount: closed slides return with the next mount, as long as the stored count is
  // below the limit.
  const [closedIds, setClosedIds] = useState<string[]>([]);
  const [closes, setCloses] = useState(0);
  useEffect(() => {
    // Sets the stored count for this content, or 0 when the key is new. Failures also come back as
    // 0, so there is no catch here.
    void checkContentAndUpdateCount(contentKey).then(setCloses);
  }, [contentKey]);
  // With a limit of 3, the third close makes 3 >= 3 and hides the slides that are left too. A
  // limit of 0 falls back to 2000. The return must stay below the hooks, which have to run on each
  // render.
  if (closes >= (wholeNumber(settings.reloadCount) || 2000)) return null;

  // Places are given before the filter, so closing "place 0" leaves the next slide as "place 1"
  // and not hidden in its turn. Slides that share an id are closed together.
  const slides = asList<StickySlide>(settings.sliderList)
    .map((slide, place) => ({...slide, id: slide.id || `place ${place}`}))
    .filter(({id}) => !closedIds.includes(id));
  // The slide goes at once; the count follows when storage has answered.
  function close(id: string) {
    setClosedIds((ids) => [...ids, id]);
    void incrementHiddenCount().then(setCloses);
  }
  return (
    <Carousel
      items={slides}
      keyOf={({id}) => id}
      draw={(slide) => <Slide slide={slide} onAction={onAction} onClose={() => close(slide.id)} />}
      pageWidth={width}
      height={SLIDE_HEIGHT}
      autoplayMs={3000}
      loop
    />
  );
}

/**
 * The slide has the same fixed height as the carousel, and the thumbnail's radius of 12.5 is half
 * its width, which makes it round.
 */
const styles = StyleSheet.create({
  slide: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    height: SLIDE_HEIGHT,
    paddingHorizontal: 12,
    backgroundColor: '#FFFFFF',
  },
  thumbnail: {width: 25, height: 25, borderRadius: 12.5, overflow: 'hidden'},
  message: {flex: 1},
  button: {paddingHorizontal: 12, paddingVertical: 7, borderRadius: 16, backgroundColor: '#2F80ED'},
  close: {padding: 4, borderRadius: 13, backgroundColor: '#EEEEEE'},
});
