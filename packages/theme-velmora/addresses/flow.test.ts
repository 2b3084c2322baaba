/*
 * Runs `isMapFlow` through a table of systems, rules and app versions, with the new address flow
 * switched on for each row.
 */
import {expect, test} from 'vitest';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {type OsName, setBrowserOs} from '#/platform/device';
import {setSettings} from '../settings/settings';
import {isMapFlow} from './flow';

// Bounds are strict: 4000 lies outside ">3000 AND <4000". A small "and" does not split the rule,
// so its upper bound becomes 2000: 1999 passes, 3318 does not.
test.each<[OsName, string, string, boolean]>([
  ['android', ' > 3058', '3318', true],
  ['ios', '>3058', '3318', false],
  ['web', '>3058', '3318', false],
  ['android', '3318', '3318', false],
  ['android', '=3318', '3318', true],
  ['android', '<3318', '3318', false],
  ['android', '<3000 AND >4000', '3318', true],
  ['android', '>3000 AND <4000', '4000', false],
  ['android', '>1000 and <3000', '1999', true],
  ['android', '>3000 and <4000', '3318', false],
  ['android', '>3000 AND', '3318', false],
  ['android', '>1', 'new', false],
])('%s, with the rule "%s" for Android, in version %s: map %s', (os, rule, app_version_code, expected) => {
  setBrowserOs(os);
  adoptBuildConfig({app_version_code});
  setSettings({useNewAddressFlow: '1', addressFlowAndroidVersion: rule});
  expect(isMapFlow()).toBe(expected);
});
