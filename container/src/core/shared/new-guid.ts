/** Returns a new random identifier, 36 characters long. */
export const newGuid = (): string => crypto.randomUUID();
