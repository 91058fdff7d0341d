/** A feature application, or an API that it serves, can't be loaded now. */
export class NotLoadedError extends Error {
  override readonly name = 'NotLoadedError';
}

/**
 * Whether code that is loaded on demand is missing: a feature application, or a file behind an `import()`. Compares
 * names, because each application has its own bundler and its own copy of the SDK.
 */
export function isNotLoaded(error: unknown): boolean {
  const { name, message } = (causeOf(error) ?? {}) as Partial<Error>;
  // The last one is the browser's own error, for files that no bundler has packed.
  return name === 'NotLoadedError' || name === 'ChunkLoadError' || /dynamically imported module/.test(message ?? '');
}

/** Returns the reason for a rejected promise: `zone.js` wraps it if it was not caught. */
export function causeOf(error: unknown): unknown {
  return (error as { rejection?: unknown } | null | undefined)?.rejection ?? error;
}
