/** Shown in place of a missing value. */
export const DEFAULT_BLANK = '-';
/** Splits the scopes of translation keys, so that dots in a key are no levels. */
export const DEFAULT_SEPARATOR = '|';
export const DEFAULT_US_LANGUAGE_CODE = 'en-us';
export const DEFAULT_ENGLISH_LANGUAGE_CODE = 'en';
export const DEFAULT_PAGE_SIZE = 20;

/** The largest photo that is sent. */
export const IMAGE_FILE_SIZE_LIMIT_IN_MEGABYTES = 1;
export const IMAGE_FILE_SIZE_LIMIT_IN_BYTES = IMAGE_FILE_SIZE_LIMIT_IN_MEGABYTES * 1024 * 1024;
