/** Which drawing an icon name means. */
import feather from 'feather-icons/dist/icons.json';

const drawings: Record<string, string> = feather;

/** Names of other icon sets that page definitions use. */
const aliases: Record<string, string> = {
  hearto: 'heart',
  staro: 'star',
  'star-o': 'star',
  sharealt: 'share-2',
  'eye-slash': 'eye-off',
  'volume-mute': 'volume-x',
  'volume-up': 'volume-2',
  'check-box': 'check-square',
  'check-box-outline-blank': 'square',
};

/** A badge with ten rounded points. */
function decagram(): string {
  const points = Array.from({length: 20}, (_, index) => {
    const radius = index % 2 ? 8.6 : 11;
    const angle = (index * Math.PI) / 10 - Math.PI / 2;
    return `${(12 + radius * Math.cos(angle)).toFixed(2)} ${(12 + radius * Math.sin(angle)).toFixed(2)}`;
  });
  return `M${points.join('L')}Z`;
}

/** Filled shapes that the set of outlines lacks. */
const shapes: Record<string, string> = {
  'triangle-up': 'M12 6L21 18H3Z',
  'triangle-down': 'M12 18L3 6H21Z',
  decagram: decagram(),
  'check-decagram': `${decagram()}M10.6 16.6L17.4 9.8L16 8.4L10.6 13.8L8 11.2L6.6 12.6Z`,
};

export interface Drawing {
  /** Elements of an SVG picture, 24 points wide and high. */
  elements: string;
  filled: boolean;
  outlined: boolean;
}

/** Nothing for an unknown name: pages may name any icon. */
export function drawingOf(name: string | undefined, solid = false): Drawing | undefined {
  if (!name) return undefined;
  if (Object.hasOwn(shapes, name)) {
    return {elements: `<path fill-rule="evenodd" d="${shapes[name]}"/>`, filled: true, outlined: false};
  }
  const known = Object.hasOwn(aliases, name) ? aliases[name]! : name;
  if (!Object.hasOwn(drawings, known)) return undefined;
  return {elements: drawings[known]!, filled: solid, outlined: true};
}
