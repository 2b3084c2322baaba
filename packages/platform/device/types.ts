export type OsName = 'android' | 'ios' | 'web';

export interface StatusBarLook {
  color?: string;
  /** Clock and battery: "light" on a dark page. */
  content: 'light' | 'dark';
}
