/** The renderer knows no `srcset`: each picture gets its last, and so largest, candidate as `src`. */
export function descriptionWithSources(html: string | null | undefined): string {
  return (html ?? '').trim().replace(/<img\b[^>]*>/gi, (tag) =>
    tag.replace(/(\s)srcset="([^"]*)"/, (_, gap: string, candidates: string) => {
      const [address = ''] = (candidates.split(',').at(-1) ?? '').trim().split(' ');
      return `${gap}src="${address.startsWith('//') ? `https:${address}` : address}"`;
    }),
  );
}
