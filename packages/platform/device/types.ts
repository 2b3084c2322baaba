export type OsName = 'android' | 'ios' | 'web';

export interface Insets {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

export interface StatusBarLook {
  color?: string;
  /** Clock and battery: "light" on a dark page. */
  content: 'light' | 'dark';
}
