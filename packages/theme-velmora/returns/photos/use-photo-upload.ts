/** Photos of an item that goes back. Each is uploaded as soon as it is chosen, and joins the list once it has its address. */
import {useState} from 'react';
import type {OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {osName} from '#/platform/device';
import {HttpError} from '#/platform/http';
import {type PickedFile, pickDocuments, pickPhotos, takePhoto} from '#/platform/pickers';
import {uploadToBackend} from '../../backend/upload';
import type {PickSource} from '../../design/picker-sheet';
import {askForCamera} from '../../shell/phone-settings';

export interface ReturnImageRecord extends Pick<PickedFile, 'name' | 'type' | 'size'> {
  /** Where the backend keeps the copy. */
  firebaseUri: string;
}

type ChangeImages = (change: (images: ReturnImageRecord[]) => ReturnImageRecord[]) => void;

/** How the two flows differ about the camera and the gallery; documents are picked alike. */
const FLOWS = {
  classic: {video: true, pickerError: undefined, closesAfterFailure: false},
  current: {video: false, pickerError: 'Error selecting image', closesAfterFailure: true},
};

/** The address of the copy; nothing when it has failed. */
export async function uploadFile(file: PickedFile): Promise<string | undefined> {
  try {
    return await uploadToBackend(file);
  } catch (error) {
    console.error(error instanceof HttpError && error.status ? 'Failed to upload file' : 'Error uploading file:', error);
  }
}

export function usePhotoUpload(flow: keyof typeof FLOWS, setImages: ChangeImages, onAction: OnAction) {
  const {video, pickerError, closesAfterFailure} = FLOWS[flow];
  const [isBusy, setBusy] = useState(false);
  const [isSheetOpen, setSheetOpen] = useState(false);
  const [hasUploaded, setHasUploaded] = useState(false);

  async function pick(source: PickSource): Promise<PickedFile | undefined> {
    try {
      if (source === 'document') return (await pickDocuments({types: ['image/*']}))[0];
      return (await (source === 'Camera' ? takePhoto : pickPhotos)({video}))[0];
    } catch (error) {
      console.warn('No photo could be picked:', error);
      if (askForCamera(error)) return;
      if (source !== 'document' && pickerError) void tell(onAction, pickerError);
    }
  }

  async function addFrom(source: PickSource): Promise<void> {
    setBusy(true);
    const file = await pick(source);
    const firebaseUri = file && (await uploadFile(file));
    setBusy(false);
    if (!file) return setSheetOpen(false);
    if (!firebaseUri) {
      if (source !== 'document' && closesAfterFailure) setSheetOpen(false);
      return tell(onAction, 'Failed to upload image, please try again');
    }
    setImages((images) => [...images, {name: file.name, type: file.type, size: file.size, firebaseUri}]);
    setHasUploaded(true);
    setSheetOpen(false);
    await tell(onAction, 'Image uploaded');
  }

  return {
    isBusy,
    isSheetOpen,
    /** Stays true when the photos are removed again. */
    hasUploaded,
    addFrom,
    add: () => (osName() === 'android' ? addFrom('document') : setSheetOpen(true)),
    closeSheet: () => setSheetOpen(false),
    remove: (record: ReturnImageRecord) => setImages((images) => images.filter((one) => one !== record)),
  };
}

export type PhotoUpload = ReturnType<typeof usePhotoUpload>;
