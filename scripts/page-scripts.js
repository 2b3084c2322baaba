// What an entry file loads with `import()` is needed at every start. Named in the page, behind the entry's own script, it
// is fetched together with that one instead of after it has run.
const path = require('node:path');

function nameInPage(artifacts, entryFile, graph, {projectRoot}) {
  const scriptOf = (file) =>
    artifacts.find(({type, originFilename}) => type === 'js' && originFilename === path.relative(projectRoot, file));
  for (const {absolutePath, data} of graph.dependencies.get(entryFile).dependencies.values()) {
    const later = data.data.asyncType && scriptOf(absolutePath);
    if (!later) continue;
    later.metadata.isAsync = false;
    later.metadata.requires.push(scriptOf(entryFile).filename);
  }
}

/** Wraps the bundler's serializer. Only an exported build has `artifacts`. */
exports.withPageScripts = (serialize) => async (entryFile, preModules, graph, options) => {
  const bundle = await serialize(entryFile, preModules, graph, options);
  if (bundle.artifacts) nameInPage(bundle.artifacts, entryFile, graph, options);
  return bundle;
};
