/** Files that the shopper chooses. An empty list means closed without a choice; a rejection is an error. */
import {getDocumentAsync} from 'expo-document-picker';
import {
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  type MediaType,
  requestCameraPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import {aboveOverlays} from '#/platform/overlays/system-page';
import {CameraRefused, type DocumentOptions, type PhotoOptions, type PickedFile, UNKNOWN_TYPE, UNNAMED} from './types';

export type {PickedFile};

/** A camera's full picture is too much for a weak network. */
const QUALITY = 0.8;

const mediaTypes = (video?: boolean): MediaType[] => (video ? ['images', 'videos'] : ['images']);

const filesOf = ({assets}: ImagePickerResult): PickedFile[] =>
  (assets ?? []).map(({uri, fileName, mimeType, fileSize, width, height}) => ({
    uri,
    name: fileName || UNNAMED,
    type: mimeType ?? UNKNOWN_TYPE,
    size: fileSize,
    width,
    height,
  }));

export async function takePhoto({video}: PhotoOptions = {}): Promise<PickedFile[]> {
  const {granted, canAskAgain} = await requestCameraPermissionsAsync();
  if (!granted) throw new (canAskAgain ? Error : CameraRefused)('The camera may not be used');
  return filesOf(await aboveOverlays(() => launchCameraAsync({mediaTypes: mediaTypes(video), quality: QUALITY})));
}

/** An iPhone's own formats open in few browsers, and would be passed on at full size. */
const preferredAssetRepresentationMode = UIImagePickerPreferredAssetRepresentationMode.Compatible;

/** The system's own picker needs no permission. */
export async function pickPhotos({video}: PhotoOptions = {}): Promise<PickedFile[]> {
  const options = {mediaTypes: mediaTypes(video), quality: QUALITY, preferredAssetRepresentationMode};
  return filesOf(await aboveOverlays(() => launchImageLibraryAsync(options)));
}

export async function pickDocuments({types}: DocumentOptions = {}): Promise<PickedFile[]> {
  const {assets} = await aboveOverlays(() => getDocumentAsync({type: types ?? '*/*', copyToCacheDirectory: true}));
  return (assets ?? []).map(({uri, name, mimeType, size}) => ({
    uri,
    name: name || UNNAMED,
    type: mimeType ?? UNKNOWN_TYPE,
    size,
  }));
}
