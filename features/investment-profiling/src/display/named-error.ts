/** For telemetry, which groups errors by their name. */
export const namedError = (name: string, message: string): Error => Object.assign(new Error(message), { name });
