/*
 * Draws the map's background for a corner in world pixels, a zoom and a size. With an address from
 * `mapTiles` it lays out the tiles that touch the view, and without one it repeats a drawn
 * pattern. Both are placed from the same corner, so they move along with the markers.
 */
import type {CSSProperties, ReactNode} from 'react';
import type {Size} from '../types';
import {type Point, TILE} from './projection';
import {mapTiles} from './tiles';

/**
 * The zoom at which the pattern has its own size of 512 pixels. Each step doubles or halves it:
 * 256 at 16, and 1024 at 18.
 */
const GRID_ZOOM = 17;
const GRID = 512;

/** A made-up quarter that repeats, so that moving the map can be seen without a supplier of tiles. */
const streets = encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 512 512"><path d="M0 0h512v512H0z" fill="#f1efe9"/>
  <g fill="#e4e0d6"><path d="M22 24h44v40H22zM78 24h34v70H78zM22 78h44v34H22zM150 22h90v36h-90zM150 70h40v42h-40zM408 152h80v34h-80zM408 198h36v38h-36zM24 280h86v38H24zM24 332h40v34H24zM280 280h38v84h-38zM330 280h36v40h-36zM152 408h50v80h-50zM410 410h78v40h-78zM280 150h84v40h-84zM24 410h84v32H24zM408 24h36v86h-36z"/></g>
  <g fill="#cfe8c4"><rect x="142" y="142" width="100" height="98" rx="10"/><rect x="398" y="274" width="100" height="96" rx="10"/></g>
  <path d="M290 410q30-18 62 2t8 56q-34 30-66 6t-4-64z" fill="#b5dcf0"/>
  <g fill="none"><path d="M0 128h512M0 384h512M128 0v512M384 0v512M256 64h128M0 192h128M128 320h128" stroke="#fff" stroke-width="9"/>
  <path d="M0 0h512M0 512h512M0 0v512M512 0v512M256 0v512" stroke="#fff" stroke-width="16"/>
  <path d="M0 256h512" stroke="#f0d48a" stroke-width="20"/><path d="M0 256h512" stroke="#fdeab4" stroke-width="16"/></g></svg>`,
);

/**
 * Pointer events pass through to the surface around it, which handles the dragging.
 */
const fill: CSSProperties = {position: 'absolute', inset: 0, pointerEvents: 'none'};

/**
 * Numbers of the tiles that a stretch of pixels touches, both ends included: from 1.5 to 3.2 tiles
 * gives 1, 2 and 3.
 */
function numbersBetween(from: number, to: number): number[] {
  const first = Math.floor(from / TILE);
  return Array.from({length: Math.floor(to / TILE) - first + 1}, (_, step) => first + step);
}

/** What lies under the markers. `corner` is the world's point at the upper left. */
export function Ground({corner, zoom, size}: {corner: Point; zoom: number; size: Size}): ReactNode {
  const {url, credit} = mapTiles();
  if (!url) {
    const side = GRID * 2 ** (zoom - GRID_ZOOM);
    // Whole repeats make no difference, so only the remainder is shifted: a corner at 1300 with a
    // side of 512 gives -276px.
    const background = `url("data:image/svg+xml,${streets}") ${-(corner.x % side)}px ${-(corner.y % side)}px / ${side}px`;
    return <div style={{...fill, background}} />;
  }
  const count = 2 ** zoom;
  // The world ends above and below, so rows outside it are left out. Columns go round instead.
  const rows = numbersBetween(corner.y, corner.y + size.height).filter((row) => row >= 0 && row < count);
  // Left of the first column the count starts from the other end: at zoom 12, column -1 loads
  // 4095. The key and the place keep the number as it was, so a tile seen on both sides of the
  // seam stays two elements.
  const tileAt = (column: number, row: number) => (
    <img
      key={`${zoom}/${column}/${row}`}
      src={url
        .replace('{z}', `${zoom}`)
        .replace('{x}', `${(column + count) % count}`)
        .replace('{y}', `${row}`)}
      alt=""
      width={TILE}
      height={TILE}
      style={{position: 'absolute', left: Math.round(column * TILE - corner.x), top: Math.round(row * TILE - corner.y)}}
    />
  );
  return (
    <div style={fill}>
      {numbersBetween(corner.x, corner.x + size.width).flatMap((column) => rows.map((row) => tileAt(column, row)))}
      <small style={{position: 'absolute', left: 4, top: '62%', font: '10px sans-serif', background: '#fffc'}}>{credit}</small>
    </div>
  );
}
