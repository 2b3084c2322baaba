/**
 * Holds what can be shared; each part may be missing.
 */
export interface SharedContent {
  message?: string;
  url?: string;
  title?: string;
}
