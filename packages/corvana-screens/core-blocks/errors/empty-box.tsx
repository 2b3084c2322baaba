/*
 * Draws a fixed picture from SVG markup held in a string, so showing it needs no separate image
 * file.
 */
import {SvgText} from '#/platform/icons';

/**
 * Later shapes are painted over earlier ones, so their order decides what covers what.
 */
const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 180 180">
  <ellipse cx="90" cy="152" rx="62" ry="8" fill="#E9EDF1"/>
  <path d="M38 82 90 62l52 20-52 21z" fill="#94A3B8"/>
  <path d="M38 82v48l52 21v-48z" fill="#E2E8F0"/>
  <path d="M142 82v48l-52 21v-48z" fill="#CBD5E1"/>
  <path d="M38 82 24 100l52 20 14-17z" fill="#F1F5F9"/>
  <path d="M142 82l14 18-52 20-14-17z" fill="#E9EDF1"/>
  <g fill="#CBD5E1">
    <ellipse cx="90" cy="43" rx="9" ry="7.5"/>
    <ellipse cx="76" cy="33" rx="4" ry="5.5"/>
    <ellipse cx="85" cy="25" rx="4" ry="5.5"/>
    <ellipse cx="95" cy="25" rx="4" ry="5.5"/>
    <ellipse cx="104" cy="33" rx="4" ry="5.5"/>
  </g>
</svg>`;

/** Shown where a list has nothing to show. */
export function EmptyBox() {
  // The size equals the viewBox, so one unit of the drawing is one unit on screen.
  return <SvgText xml={drawing} width={180} height={180} />;
}
