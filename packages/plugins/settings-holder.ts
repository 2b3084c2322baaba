import type {AnyRecord} from '#/corvana-core/types';

/** Keeps the settings with which an extension was activated. Each package has a holder of its own; it is empty until then. */
export function settingsHolder<Settings extends object = AnyRecord>() {
  let kept: Partial<Settings> = {};
  return {
    setSettings(settings: AnyRecord | undefined): void {
      kept = (settings ?? {}) as Partial<Settings>;
    },
    getSettings: (): Partial<Settings> => kept,
  };
}
