/** To import a package as a whole is to load and run it, and few shops have a bundle that asks for it. */

// biome-ignore lint/style/noRestrictedImports: bundles are written for the UI runtime itself, not for our layer over it
export * as ReactNative from 'react-native';
export * as http from '#/platform/http';
export * as core from '../index';
