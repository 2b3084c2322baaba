// A Babel plugin for the browser: `import('./name.later')` takes its file out of the one script that holds all such files.
// With a script for each, the bundler would put whatever two of them share into the first download.
const path = require('node:path');

const packages = path.resolve(__dirname, '../packages');
const allOfThem = '#/corvana-screens/app/all-later-files';

module.exports = ({template, types}) => ({
  visitor: {
    'CallExpression|ImportExpression'(call, {filename}) {
      const {callee, arguments: values, source} = call.node;
      const name = (callee?.type === 'Import' ? values[0] : source)?.value;
      if (!name?.endsWith('.later')) return;
      const file = name.startsWith('#/') ? path.join(packages, name.slice(2)) : path.resolve(path.dirname(filename), name);
      const key = types.stringLiteral(`./${path.relative(packages, file).replaceAll(path.sep, '/')}.tsx`);
      call.replaceWith(template.expression.ast`import(${types.stringLiteral(allOfThem)}).then((all) => all.laterFile(${key}))`);
    },
  },
});
