// What an entry file loads with `import()` is needed at every start. Named in the page, behind the entry's own script, it
// is fetched together with that one instead of after it has run.
const path = require('node:path');

function nameInPage(artifacts, entryFile, graph, {projectRoot}) {
  const scriptOf = (file) =>
    artifacts.find(({type, originFilename}) => type === 'js' && originFilename === path.relative(projectRoot, file));
  const entry = scriptOf(entryFile);
  const dependencies = [...graph.dependencies.get(entryFile).dependencies.values()];
  const following = dependencies.flatMap(({absolutePath, data}) => (data.data.asyncType && scriptOf(absolutePath)) || []);
  if (!following.length) return;
  // What the app shares with scripts that come later is a large part of it. The entry needs none of that, and runs first.
  const shared = artifacts.filter(({type, filename}) => type === 'js' && path.basename(filename).startsWith('__common-'));
  entry.metadata.requires = entry.metadata.requires.filter((name) => !shared.some(({filename}) => filename === name));
  for (const {metadata} of [...shared, ...following]) {
    metadata.isAsync = false;
    metadata.requires.push(entry.filename);
  }
}

/** Wraps the bundler's serializer. Only an exported build has `artifacts`. */
exports.withPageScripts = (serialize) => async (entryFile, preModules, graph, options) => {
  const bundle = await serialize(entryFile, preModules, graph, options);
  if (bundle.artifacts) nameInPage(bundle.artifacts, entryFile, graph, options);
  return bundle;
};
