/*
 * Applies named switches to a shop's configuration and world. `turnOn` puts the names in order so
 * that whatever a switch builds on runs before it, then hands one shared `Edits` object to each
 * `apply` in turn. Later switches therefore see what earlier ones changed. Settings passed to
 * `builtIn` gather in a separate object, which is the return value.
 */
import type {createProject} from '../project/routes';
import type {ShopContext} from '../types';
import type {Configuration, Edits} from './switch';
import {switches} from './table';

type Project = ReturnType<typeof createProject>;

function editsOf(configuration: Configuration, context: ShopContext, project: Project, builtIn: object): Edits {
  return {
    configuration,
    context,
    plugin(id, settings = {}) {
      const listed = configuration.plugins.find((plugin) => plugin.id === id);
      // Merges key by key at the top level, so settings that the switch does not name survive. The
      // clone keeps later configuration changes out of the switch's own object.
      if (listed) Object.assign(listed.settings, structuredClone(settings));
      else configuration.plugins.push({id, settings: structuredClone(settings)});
    },
    withoutPlugins(...ids) {
      configuration.plugins = configuration.plugins.filter(({id}) => !ids.includes(id));
    },
    themeSettings: (settings) => void Object.assign(configuration.theme.settings, settings),
    page(id, definition) {
      if (typeof definition !== 'function') return project.page(id, definition);
      const page = project.pageAt(id);
      if (!page) throw new Error(`No page is served as ${id}`);
      definition(page);
      project.page(id, page);
    },
    builtIn: (settings) => void Object.assign(builtIn, settings),
  };
}

/** Each switch once, after those that it builds on. */
function inOrder(names: string[]): string[] {
  const all = names.flatMap((name) => {
    if (!Object.hasOwn(switches, name)) throw new Error(`There is no switch ${name}`);
    return [...inOrder(switches[name]!.on ?? []), name];
  });
  // A set keeps the first occurrence: if b builds on a, the names b, a expand to a, b, a and end
  // as a, b.
  return [...new Set(all)];
}

/** Changes a freshly seeded shop. Answers what the switches ask of the app's built-in settings. */
export function turnOn(names: string[], context: ShopContext, project: Project): Record<string, unknown> {
  const builtIn = {};
  project.configuration((configuration) => {
    const edits = editsOf(configuration as Configuration, context, project, builtIn);
    for (const name of inOrder(names)) switches[name]!.apply(edits);
    return configuration;
  });
  return builtIn;
}
