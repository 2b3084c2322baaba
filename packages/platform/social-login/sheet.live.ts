/**
 * Draws nothing, and imports neither test people nor chooser.
 */
export const AccountChooserSheet = () => null;
