/*
 * Puts Firebase's analytics, crash reports, traces and remote values behind one port. The four
 * instances are fetched once, when `connect` runs, and the functions below hand them to the SDK's
 * calls, so the port never sees them.
 */
import {getAnalytics, getAppInstanceId, logEvent, setUserId, setUserProperty} from '@react-native-firebase/analytics';
import {getCrashlytics, log, recordError} from '@react-native-firebase/crashlytics';
import {getPerformance, trace} from '@react-native-firebase/perf';
import {fetchAndActivate, getRemoteConfig, getString} from '@react-native-firebase/remote-config';
import {connectFirebase} from '#/platform/firebase';

export function connect(): void {
  const analytics = getAnalytics();
  const crashlytics = getCrashlytics();
  const performance = getPerformance();
  const remoteConfig = getRemoteConfig();
  connectFirebase({
    analytics: {
      logEvent: (name, parameters) => logEvent(analytics, name, parameters),
      setUserId: (id) => setUserId(analytics, id),
      setUserProperty: (name, value) => setUserProperty(analytics, name, value),
      appInstanceId: () => getAppInstanceId(analytics),
      startTrace(name) {
        const started = trace(performance, name);
        // The trace runs from here until the caller's `stop`; attributes can be added through the
        // same record.
        started.start();
        return {setAttribute: (attribute, value) => started.putAttribute(attribute, value), stop: () => started.stop()};
      },
    },
    crash: {
      log: (text) => log(crashlytics, text),
      recordError: (error) => recordError(crashlytics, error),
    },
    remoteValues: {
      async load(defaults) {
        // Comes before the fetch: when that fails, `load` rejects and nothing after it would run.
        remoteConfig.defaultConfig = defaults;
        await fetchAndActivate(remoteConfig);
      },
      text: (key) => getString(remoteConfig, key),
    },
  });
}
