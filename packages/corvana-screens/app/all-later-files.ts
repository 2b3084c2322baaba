/** The browser's script with all files that come later. Each runs when it is asked for: see `scripts/later-files.js`. */
declare const require: {context(folder: string, withSubfolders: boolean, names: RegExp): (file: string) => unknown};

export const laterFile = require.context('../..', true, /\.later\.tsx$/);
