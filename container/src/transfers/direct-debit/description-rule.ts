/** The characters and the length allowed in the description of an agreement. */
export const DESCRIPTION_REGEX = '^[^<>€$]{0,32}$';
export const DESCRIPTION_MAX_LENGTH = 32;
