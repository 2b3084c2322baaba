/**
 * The faces that styles name, and the files that draw them. A face that may not be shipped is drawn by a close free one, a
 * missing weight by the next heavier one. A family joins the packages with the first screen that is written in it; until
 * then Inter and Lato stand in for it, which keeps the app small.
 */
import interLight from '@expo-google-fonts/inter/300Light/Inter_300Light.ttf';
import interRegular from '@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf';
import interMedium from '@expo-google-fonts/inter/500Medium/Inter_500Medium.ttf';
import interSemiBold from '@expo-google-fonts/inter/600SemiBold/Inter_600SemiBold.ttf';
import interBold from '@expo-google-fonts/inter/700Bold/Inter_700Bold.ttf';
import interExtraBold from '@expo-google-fonts/inter/800ExtraBold/Inter_800ExtraBold.ttf';
import latoLight from '@expo-google-fonts/lato/300Light/Lato_300Light.ttf';
import latoRegular from '@expo-google-fonts/lato/400Regular/Lato_400Regular.ttf';
import latoItalic from '@expo-google-fonts/lato/400Regular_Italic/Lato_400Regular_Italic.ttf';
import latoBold from '@expo-google-fonts/lato/700Bold/Lato_700Bold.ttf';
import latoBlack from '@expo-google-fonts/lato/900Black/Lato_900Black.ttf';
import latoBlackItalic from '@expo-google-fonts/lato/900Black_Italic/Lato_900Black_Italic.ttf';
import loraRegular from '@expo-google-fonts/lora/400Regular/Lora_400Regular.ttf';
import loraMedium from '@expo-google-fonts/lora/500Medium/Lora_500Medium.ttf';
import loraBold from '@expo-google-fonts/lora/700Bold/Lora_700Bold.ttf';
import notoSansRegular from '@expo-google-fonts/noto-sans/400Regular/NotoSans_400Regular.ttf';
import notoSansBold from '@expo-google-fonts/noto-sans/700Bold/NotoSans_700Bold.ttf';
import nunitoRegular from '@expo-google-fonts/nunito/400Regular/Nunito_400Regular.ttf';
import nunitoSemiBold from '@expo-google-fonts/nunito/600SemiBold/Nunito_600SemiBold.ttf';
import nunitoExtraBold from '@expo-google-fonts/nunito/800ExtraBold/Nunito_800ExtraBold.ttf';
import nunitoSansRegular from '@expo-google-fonts/nunito-sans/400Regular/NunitoSans_400Regular.ttf';
import nunitoSansSemiBold from '@expo-google-fonts/nunito-sans/600SemiBold/NunitoSans_600SemiBold.ttf';
import nunitoSansBold from '@expo-google-fonts/nunito-sans/700Bold/NunitoSans_700Bold.ttf';
import ralewayRegular from '@expo-google-fonts/raleway/400Regular/Raleway_400Regular.ttf';
import ralewayBold from '@expo-google-fonts/raleway/700Bold/Raleway_700Bold.ttf';
import urbanistRegular from '@expo-google-fonts/urbanist/400Regular/Urbanist_400Regular.ttf';
import urbanistSemiBold from '@expo-google-fonts/urbanist/600SemiBold/Urbanist_600SemiBold.ttf';
import urbanistBold from '@expo-google-fonts/urbanist/700Bold/Urbanist_700Bold.ttf';

/** What the first screen is written in. */
export const firstFaces: Record<string, number> = {
  'SFProDisplay-Regular': interRegular,
  'SFProDisplay-Medium': interMedium,
  'SFProDisplay-Bold': interBold,
  'NunitoSans-SemiBold': nunitoSansSemiBold,
  'Gotham Rounded Medium': nunitoSemiBold,
  'Gotham Rounded Bold': nunitoExtraBold,
  'Lato-Regular': latoRegular,
  'Lato-Bold': latoBold,
};

export const faces: Record<string, number> = {
  ...firstFaces,
  'SFProDisplay-Light': interLight,
  'SFProDisplay-SemiBold': interSemiBold,
  'Inter-Light': interLight,
  'Inter-Regular': interRegular,
  'Inter-Medium': interMedium,
  'Inter-SemiBold': interSemiBold,
  'Inter-Bold': interBold,
  'NunitoSans-Regular': nunitoSansRegular,
  'NunitoSans-Bold': nunitoSansBold,
  'Lato-Light': latoLight,
  'Lato-Italic': latoItalic,
  'Lato-Medium': latoBold,
  'Lato-SemiBold': latoBold,
  'Lato-ExtraBold': latoBlack,
  'Lato-ExtraBoldItalic': latoBlackItalic,
  'Lato-Black': latoBlack,
  'Montserrat-Light': interLight,
  'Montserrat-Regular': interRegular,
  'Montserrat-Medium': interMedium,
  'Montserrat-SemiBold': interSemiBold,
  'Montserrat-Bold': interBold,
  'Montserrat-ExtraBold': interExtraBold,
  'DMSans-Light': interLight,
  'DMSans-Regular': interRegular,
  'DMSans-Medium': interMedium,
  'DMSans-SemiBold': interSemiBold,
  'DMSans-Bold': interBold,
  'Urbanist-Regular': urbanistRegular,
  'Urbanist-SemiBold': urbanistSemiBold,
  'Urbanist-Bold': urbanistBold,
  'Gilroy-Light': interLight,
  'Gilroy-Regular': interRegular,
  'Gilroy-Medium': interMedium,
  'Gilroy-SemiBold': interSemiBold,
  'Gilroy-Bold': interBold,
  'Onest-Regular': interRegular,
  'Onest-Medium': interMedium,
  'Onest-Bold': interBold,
  'Lora-Regular': loraRegular,
  'Lora-Medium': loraMedium,
  'Lora-Bold': loraBold,
  'Raleway-Bold': ralewayBold,
  'GothamRounded-Book': nunitoRegular,
  'Gotham Rounded Book': nunitoRegular,
  'Nunito Sans Regular': nunitoSansRegular,
  'Nunito Sans SemiBold': nunitoSansSemiBold,
  'Nunito Sans Bold': nunitoSansBold,
  NotoSans: notoSansRegular,
  'Noto Sans': notoSansRegular,
  'Noto Sans Bold': notoSansBold,
  Raleway: ralewayRegular,
  'Raleway Bold': ralewayBold,
  'Montserrat-LightItalic': latoItalic,
  'Montserrat-MediumItalic': latoItalic,
  'Montserrat-SemiBoldItalic': latoBlackItalic,
  'Hammersmith One Regular': interSemiBold,
  Helvetica: interRegular,
  'Helvetica Oblique': latoItalic,
  'Helvetica Light Oblique': latoItalic,
  'Helvetica Bold Oblique': latoBlackItalic,
  'Helvetica-Light': interLight,
  'Helvetica-Bold': interBold,
};
