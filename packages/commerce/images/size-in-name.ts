export type WantedSize = {width?: number | string; height?: number | string};

/** The store reads the size that is wanted from the file's name: "dog_400x.jpg", "dog_x150.jpg". */
export function withSizeInName(url: string, {width, height}: WantedSize): string {
  return url.replace(/\.[^.]*$/, (ending) => `_${width || ''}x${height || ''}${ending}`);
}
