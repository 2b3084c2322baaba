/** Replaces a line of a generated file. A template that has changed ends the build: unnoticed, the app would fail on the phone. */
function replaceOnce(file, wanted, replacement) {
  if (!wanted.test(file.contents))
    throw new Error(`${file.path} has no ${wanted}: store-build/ must follow Expo's new template.`);
  file.contents = file.contents.replace(wanted, replacement);
}

module.exports = {replaceOnce};
