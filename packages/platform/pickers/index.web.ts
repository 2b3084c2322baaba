/** The browser's file dialog. It opens only in answer to a tap, so nothing may be awaited before these calls. */
import {type DocumentOptions, type PhotoOptions, type PickedFile, UNKNOWN_TYPE, UNNAMED} from './types';

export type {PickedFile};

function picked(file: File): PickedFile {
  let uri: string | undefined;
  return {
    // An address keeps its file in memory until the page is left: only a preview needs one.
    get uri() {
      uri ??= URL.createObjectURL(file);
      return uri;
    },
    name: file.name || UNNAMED,
    type: file.type || UNKNOWN_TYPE,
    size: file.size,
    file,
  };
}

function openDialog(types: string[], {camera = false} = {}): Promise<PickedFile[]> {
  const input = Object.assign(document.createElement('input'), {type: 'file', hidden: true});
  if (!types.includes('*/*')) input.accept = types.join(',');
  if (camera) input.setAttribute('capture', 'environment');
  // Safari tells nothing of a field that is not in the page.
  document.body.append(input);
  return new Promise((resolve) => {
    function end() {
      resolve(Array.from(input.files ?? [], picked));
      input.remove();
    }
    input.addEventListener('change', end);
    input.addEventListener('cancel', end);
    input.click();
  });
}

const mediaTypes = (video?: boolean) => (video ? ['image/*', 'video/*'] : ['image/*']);

export const takePhoto = ({video}: PhotoOptions = {}) => openDialog(mediaTypes(video), {camera: true});

export const pickPhotos = ({video}: PhotoOptions = {}) => openDialog(mediaTypes(video));

export const pickDocuments = ({types = ['*/*']}: DocumentOptions = {}) => openDialog(types);
