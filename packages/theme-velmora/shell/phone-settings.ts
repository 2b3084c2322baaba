/** What the shopper has refused for good, only the phone's settings can give back. */
import {openAppSettings} from '#/platform/links';
import {type AlertButton, showAlert} from '#/platform/overlays';
import {CameraRefused} from '#/platform/pickers/types';

export function askForSettings(title: string, message: string, other: AlertButton = {text: 'Cancel', style: 'cancel'}): void {
  const onPress = () => void openAppSettings().catch((error) => console.warn('The settings could not be opened:', error));
  showAlert(title, message, [{text: 'Open Settings', onPress}, other]);
}

/** After a photo that could not be taken. False where the camera has not been refused for good. */
export function askForCamera(failure: unknown): boolean {
  const isRefused = failure instanceof CameraRefused;
  if (isRefused) askForSettings('Enable Camera', 'You need to allow the camera to take a photo. Open your settings to allow it.');
  return isRefused;
}
