declare const __DEV__: boolean;
declare module '*.png' {
  const source: number;
  export default source;
}
declare module '*.ttf' {
  const source: number;
  export default source;
}
declare module '*.svg' {
  const source: number;
  export default source;
}
declare module 'ejs/ejs.min' {
  export {default} from 'ejs';
}
