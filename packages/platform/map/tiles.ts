export interface MapTiles {
  /** "https://…/{z}/{x}/{y}.png" */
  url?: string;
  /** The line that their supplier wants to see on the map. */
  credit?: string;
}

let tiles: MapTiles = {};

/** The pictures of the browser's map. Phones bring their own. */
export function setMapTiles(given: MapTiles): void {
  tiles = given;
}

export const mapTiles = (): MapTiles => tiles;
