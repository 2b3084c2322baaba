import type {PickedFile} from './types';

export {HttpError, request} from './request';
export type {Answer, PickedFile, RequestOptions} from './types';

/** For `FormData.append`: phones read the file themselves when the form is sent. */
export const formFile = ({uri, name, type}: PickedFile): Blob => ({uri, name, type}) as unknown as Blob;
