/*
 * Finds the entry of the list that holds version rules, compares them with the running app's
 * version code and lays the settings of the deciding rule over the plugins it names. The work
 * passes from `overrideExperimentalFeatures` through `matchingFeatures` to `featuresFor`. Each of
 * these gives undefined or the unchanged list where nothing applies, so a bad configuration costs
 * the overrides and not the start of the plugins.
 */
import {osName} from '#/platform/device';
import {getOption} from '../settings/build-config';
import {wholeNumber} from '../settings/readings';
import type {AnyRecord, PluginEntry} from '../types';

/** Settings that other plugins get in some versions of the app only. */
interface FeatureRule {
  /**
   * The Android fields serve wherever the system is not iOS.
   */
  android_app_version?: string;
  android_comparison_type?: string;
  ios_app_version?: string;
  ios_comparison_type?: string;
  experimental_feature?: {id?: string; settings?: AnyRecord}[];
}

const RULES_ENTRY = 'experimental-features';

/**
 * The running version stands on the left: "gte" with 100 holds for a running 120. A missing or
 * unknown comparison means equal.
 */
function holds(running: number, comparison: string | undefined, version: number): boolean {
  if (comparison === 'lte') return running <= version;
  if (comparison === 'gte') return running >= version;
  return running === version;
}

/** The first rule that names the running version decides; the later ones are not looked at. */
function featuresFor(running: number, rules: FeatureRule[]): FeatureRule['experimental_feature'] {
  const ios = osName() === 'ios';
  for (const rule of rules) {
    const version = ios ? rule.ios_app_version : rule.android_app_version;
    // An empty version switches the rule off for this system, without a warning.
    if (!version) continue;
    const code = wholeNumber(version);
    // A version that is no number is reported and the search goes on with the next rule.
    if (Number.isNaN(code)) console.warn('Invalid version in extension settings');
    else if (holds(running, ios ? rule.ios_comparison_type : rule.android_comparison_type, code))
      return rule.experimental_feature;
  }
  return undefined;
}

function matchingFeatures(entries: PluginEntry[]): FeatureRule['experimental_feature'] {
  let rulesEntry: PluginEntry | undefined;
  // An entry that is null makes the destructuring throw; the list then counts as one without
  // rules.
  try {
    rulesEntry = entries.find(({id}) => id === RULES_ENTRY);
  } catch (error) {
    console.error('Error in isExperimentalFeaturePluginEnabled:', error);
  }
  if (!rulesEntry) return undefined;
  const running = wholeNumber(getOption('app_version_code'));
  // NaN equals nothing and is neither above nor below a number, so no rule could hold; it is told
  // once here instead.
  if (Number.isNaN(running)) {
    console.warn('Invalid app version code');
    return undefined;
  }
  try {
    const rules = rulesEntry.settings?.extension_settings;
    return Array.isArray(rules) ? featuresFor(running, rules) : undefined;
  } catch (error) {
    console.error('Error in checkExperimentalFeaturePluginVersion:', error);
    return undefined;
  }
}

/** Lays the settings of the rule for this version over those of the plugins that it names. Never throws. */
export function overrideExperimentalFeatures(entries: PluginEntry[]): PluginEntry[] {
  // An absent list is handed back as it came, too.
  if (!entries?.length) return entries;
  try {
    const features = matchingFeatures(entries);
    if (!Array.isArray(features)) return entries;
    // Features without an id are dropped. If two name the same plugin, the later one replaces the
    // earlier as a whole, since the map holds one record for an id.
    const byId = new Map(features.filter(({id}) => id).map(({id, settings}) => [id, settings]));
    // The merge is one level deep: `{x: 0, y: 2}` with `{x: 1}` gives `{x: 1, y: 2}`, but a nested
    // record is replaced entirely. Changed entries are new objects, and the others stay the same
    // ones.
    return entries.map((entry) =>
      byId.has(entry.id) ? {...entry, settings: {...entry.settings, ...byId.get(entry.id)}} : entry,
    );
  } catch (error) {
    console.error('Error in overrideExperimentalFeatures:', error);
    return entries;
  }
}
