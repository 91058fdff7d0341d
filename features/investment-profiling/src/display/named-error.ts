/** Creates an error with its own name, because telemetry groups errors by name. */
export const namedError = (name: string, message: string): Error => Object.assign(new Error(message), { name });
