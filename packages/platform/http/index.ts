import {File} from 'expo-file-system';
import type {PickedFile} from './types';

export {HttpError, request} from './request';
export type {Answer, PickedFile, RequestOptions} from './types';

const readBytes = async (uri: string) =>
  new Uint8Array(await (new File(uri) as unknown as Pick<Response, 'arrayBuffer'>).arrayBuffer());

/** For `FormData.append`. Expo's `fetch` asks a file for its bytes when the form is sent. */
export const formFile = ({uri, name, type}: PickedFile): Blob => ({name, type, bytes: () => readBytes(uri)}) as unknown as Blob;
