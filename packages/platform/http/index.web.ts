import type {PickedFile} from './types';

export {HttpError, request} from './request';
export type {Answer, PickedFile, RequestOptions} from './types';

/** For `FormData.append`. */
export function formFile({file, name}: PickedFile): Blob {
  if (!file) throw new Error(`"${name}" has no content to send`);
  return file;
}
