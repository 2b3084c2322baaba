/*
 * Lets plain functions navigate; it works once `NavigationContainer` has attached.
 */
import {createNavigationContainerRef} from '@react-navigation/native';

export const navigationRef = createNavigationContainerRef<Record<string, object | undefined>>();
