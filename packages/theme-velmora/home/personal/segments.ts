interface Segment {
  kind: 'plain' | 'bold' | 'highlighted';
  text: string;
}

/** Cuts a line at `<b>…</b>` and `<bc>…</bc>`. All but the bold pieces begin with a blank. */
export function parseBoldTextAndBackgroundColor(line: string): Segment[] {
  return line.split(/(<b>.*?<\/b>|<bc>.*?<\/bc>)/).map((piece, place): Segment => {
    // Splitting leaves what has matched at the odd places.
    if (place % 2 === 0) return {kind: 'plain', text: ` ${piece}`};
    return piece.startsWith('<bc>')
      ? {kind: 'highlighted', text: ` ${piece.slice('<bc>'.length, -'</bc>'.length)}`}
      : {kind: 'bold', text: piece.slice('<b>'.length, -'</b>'.length)};
  });
}
