import {decodeEntities} from '#/platform/html';

interface TextPiece {
  text: string;
  /** What the store adds to the typed letters. */
  isFaint: boolean;
}

/** Reads the store's "<mark>do</mark><span>g food</span>", which is too little to load a reader of HTML for. */
export function piecesOf(styledText: string): TextPiece[] {
  let isFaint = false;
  return styledText.split(/(<[^>]*>)/).flatMap((part) => {
    if (!/^<[^>]*>$/.test(part)) return part ? [{text: decodeEntities(part), isFaint}] : [];
    isFaint = /^<span\b/i.test(part);
    return [];
  });
}
