/*
 * Draws a white screen with what the theme's settings name for it: a video, else a picture, else
 * nothing.
 */
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {Image} from '#/platform/images';
import {Video} from '#/platform/video';
import {StyleSheet, View} from '#/platform/views';
import {color, dimensions} from '../design/tokens';
import {getSettings} from '../settings/settings';

function Greeting() {
  const {showSplashScreen, splash_url: video, splash_url_image: picture} = getSettings();
  // The switch may arrive as the text '1' or as the number 1, which a strict comparison would not
  // both accept.
  if (!isLooselyTrue(showSplashScreen)) return null;
  if (video) return <Video testID="splash-video" source={video} fit="contain" style={styles.video} />;
  // An empty `splash_url` counts as no video, so '' beside 'a.png' shows the picture.
  return picture ? <Image testID="splash-picture" source={picture} fit="contain" style={styles.picture} /> : null;
}

/** Seen for what is left of the splash's time once the theme is active. */
export function SplashScreen() {
  return (
    <View style={styles.screen}>
      <Greeting />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: color.white},
  video: {width: '100%', height: '100%'},
  picture: {width: dimensions.fullWidth, height: '100%'},
});
