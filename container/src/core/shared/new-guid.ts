/** A new random identifier, 36 characters with its hyphens. */
export const newGuid = (): string => crypto.randomUUID();
