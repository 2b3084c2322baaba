/** A module of its own: to import a package as a whole is to run it, and few shops have a bundle that asks for it. */
import * as React from 'react';

// biome-ignore lint/style/noRestrictedImports: bundles are written for the UI runtime itself, not for our layer over it
export * as ReactNative from 'react-native';
export * as http from '#/platform/http';
export * as core from '../index';
export {React};
