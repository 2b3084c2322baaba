/*
 * Draws one line of text after reading all that the listed libraries export, as the reference for
 * the cold start of the home page. The time it takes is that of the libraries without the app's
 * own screens.
 */
import * as tabs from '@react-navigation/bottom-tabs';
import * as drawer from '@react-navigation/drawer';
import * as elements from '@react-navigation/elements';
import * as navigation from '@react-navigation/native';
import * as stack from '@react-navigation/stack';
import {QueryClient, QueryClientProvider} from '@tanstack/react-query';
import * as acorn from 'acorn';
import 'expo';
import {registerRootComponent} from 'expo';
import * as immer from 'immer';
import {Text} from 'react-native';
import * as gestures from 'react-native-gesture-handler';
import * as motion from 'react-native-reanimated';
import * as carousel from 'react-native-reanimated-carousel';
import * as areas from 'react-native-safe-area-context';
import * as stores from 'zustand';

/** What the first home screen stands on. A module of theirs is loaded when something that it exports is first read. */
const libraries = [acorn, areas, carousel, drawer, elements, gestures, immer, motion, navigation, stack, stores, tabs];
/**
 * Object.values reads each enumerable export, which sets off the loading before the text is
 * registered.
 */
const exported = [QueryClient, QueryClientProvider, ...libraries.flatMap((library) => Object.values(library))];

// The cold start in run.ts waits for the words 'exports are loaded', so both have to change
// together.
registerRootComponent(() => <Text>{`${exported.length} exports are loaded`}</Text>);
