import {formFile, type PickedFile} from '#/platform/http';
import {postToBackend} from './client';

/** A photo on a weak network takes longer than any other request. */
const LONGEST_UPLOAD = 180_000;

/** Answers where the file can be fetched. */
export async function uploadToBackend(file: PickedFile): Promise<string> {
  const form = new FormData();
  form.append('file', formFile(file));
  const answer = await postToBackend<{url?: unknown} | null>('/upload', form, {timeout: LONGEST_UPLOAD});
  if (typeof answer?.url !== 'string' || !answer.url) throw new Error('The answer names no file');
  return answer.url;
}
