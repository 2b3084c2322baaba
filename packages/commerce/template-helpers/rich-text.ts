/** The store's rich-text fields as HTML. What an editor has typed stays text, whatever signs it holds. */

export interface RichTextNode {
  type?: string;
  children?: RichTextNode[];
  className?: string;
  value?: string;
  bold?: boolean;
  italic?: boolean;
  url?: string;
  title?: string | null;
  level?: number | string;
  listType?: string;
}

const ESCAPES: Record<string, string> = {'&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;'};
const escaped = (text: unknown) => String(text).replace(/[&<>"']/g, (sign) => ESCAPES[sign]!);

function element(tag: string, inner: string, attribute?: [name: string, value: string | undefined]): string {
  return `<${tag}${attribute?.[1] ? ` ${attribute[0]}="${escaped(attribute[1])}"` : ''}>${inner}</${tag}>`;
}

function harmlessAddress(url = ''): string | undefined {
  // Browsers pass over blanks and control signs in a scheme, so all before the first colon counts as one.
  const scheme = /^([^/?#]*):/.exec(url)?.[1];
  return scheme === undefined || /^(https?|mailto|tel)$/i.test(scheme.trim()) ? url : undefined;
}

function html(node: RichTextNode): string {
  const children = () => (node.children ?? []).map(renderRichText).join('');
  switch (node.type) {
    case 'root':
      return element('div', children(), ['class', node.className]);
    case 'paragraph':
      return element('p', children());
    case 'text': {
      const text = node.value ? escaped(node.value) : children();
      const weighted = node.bold ? element('b', text) : text;
      return element('span', node.italic ? element('i', weighted) : weighted);
    }
    case 'link':
      return element('a', node.title ? escaped(node.title) : children(), ['href', harmlessAddress(node.url ?? '')]);
    case 'heading':
      return element(`h${/^[1-6]$/.test(String(node.level)) ? node.level : 2}`, children());
    case 'list':
      return element(node.listType === 'ordered' ? 'ol' : 'ul', children());
    case 'list-item':
      return element('li', children());
    default:
      return '';
  }
}

/** A node that is broken is left out; those beside it are not. */
export function renderRichText(node: RichTextNode): string {
  try {
    return html(node);
  } catch (error) {
    console.error('Error rendering rich text element:', error);
    return '';
  }
}

export function richToHTML(input: string | RichTextNode): string {
  try {
    return renderRichText(typeof input === 'string' ? JSON.parse(input) : input);
  } catch (error) {
    console.error('Error processing rich text input:', error);
    return '';
  }
}
