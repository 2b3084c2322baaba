/** The shop without a theme of its own: plugins do there what Velmora's theme does itself, and it has a dark scheme. */
import basic from './basic-shop.json';

interface Plugin {
  id: string;
  settings: Record<string, unknown>;
}

export function basicPlugins(ofVelmora: Plugin[]): Plugin[] {
  const settingsIn = (plugins: Plugin[], wanted: string) => plugins.find(({id}) => id === wanted)?.settings;
  return basic.order.map((id) => ({
    id,
    settings: structuredClone({...settingsIn(ofVelmora, id), ...settingsIn(basic.plugins, id)}),
  }));
}
