export {compileAsync, runModule} from './code';
export {templateDate} from './dates';
export {mapJson} from './map-json';
export type {Scope} from './names';
export {compileTemplate, hasMarks, type Template} from './template';
export {toolkit} from './toolkit';
