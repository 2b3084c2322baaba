import type {Switch} from './switch';

export const basicSwitches: Record<string, Switch> = {
  'default-theme': {
    shows: 'The shop without a theme of its own, on every page.',
    apply({configuration}) {
      configuration.theme.tag = undefined;
    },
  },
  'as-android': {
    shows: 'The browser answers as an Android phone wherever the shop decides by system.',
    apply: ({builtIn}) => builtIn({browser_os: 'android'}),
  },
  'as-ios': {
    shows: 'The browser answers as an iPhone wherever the shop decides by system.',
    apply: ({builtIn}) => builtIn({browser_os: 'ios'}),
  },
};
