import * as tabs from '@react-navigation/bottom-tabs';
import * as drawer from '@react-navigation/drawer';
import * as navigation from '@react-navigation/native';
import * as stack from '@react-navigation/stack';
import * as lists from '@shopify/flash-list';
import * as queries from '@tanstack/react-query';
import * as acorn from 'acorn';
import * as toolkit from 'es-toolkit';
import 'expo';
import {registerRootComponent} from 'expo';
import * as images from 'expo-image';
import * as texts from 'i18next';
import * as immer from 'immer';
import {Text} from 'react-native';
import * as gestures from 'react-native-gesture-handler';
import * as motion from 'react-native-reanimated';
import * as carousel from 'react-native-reanimated-carousel';
import * as screens from 'react-native-screens';
import * as stores from 'zustand';

/** What the first home screen stands on. A module of theirs is loaded when something that it exports is first read. */
const libraries = [
  ...[acorn, carousel, drawer, gestures, images, immer, lists, motion, navigation, queries, screens, stack, stores, tabs],
  ...[texts, toolkit],
];
const exported = libraries.flatMap((library) => Object.values(library));

registerRootComponent(() => <Text>{`${exported.length} exports are loaded`}</Text>);
