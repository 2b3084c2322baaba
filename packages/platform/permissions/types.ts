export type PermissionName = 'location' | 'camera' | 'microphone' | 'speech' | 'notifications' | 'tracking';

/** "denied" may be asked again; "blocked" changes only in the settings. */
export type PermissionState = 'unavailable' | 'denied' | 'limited' | 'granted' | 'blocked';

export type PermissionAnswers = Partial<Record<PermissionName, PermissionState>>;
