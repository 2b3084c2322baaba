/**
 * Gives an importer an empty object and does nothing else.
 */
export default {};
