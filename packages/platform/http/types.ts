export interface RequestOptions {
  /** Null and absent members are left out. */
  query?: Record<string, unknown>;
  headers?: Record<string, string>;
  /** Records go as JSON, `URLSearchParams` form-encoded, texts and `FormData` as they are. */
  body?: unknown;
  /** Milliseconds until the request is given up, 60,000 unless told; 0 for no limit. */
  timeout?: number;
  signal?: AbortSignal;
  /** Resolves whatever the status is. */
  anyStatus?: boolean;
  as?: 'json' | 'text';
}

export interface Answer<T> {
  status: number;
  /** Names in lower case. */
  headers: Record<string, string>;
  data: T;
  /** After redirects. */
  url: string;
}

/** What a file dialog or the camera gives; `file` in the browser only. */
export interface PickedFile {
  uri: string;
  name: string;
  type: string;
  size?: number;
  width?: number;
  height?: number;
  file?: File;
}
