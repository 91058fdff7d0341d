/** A feature application, or an API that one serves, can't be had now. */
export class NotLoadedError extends Error {
  override readonly name = 'NotLoadedError';
}

/**
 * Whether code is missing that is fetched when it is needed: a feature application, or a file behind an `import()`. By its
 * name, for applications bring bundlers and SDKs of their own.
 */
export function isNotLoaded(error: unknown): boolean {
  const { name, message } = (causeOf(error) ?? {}) as Partial<Error>;
  // The last one is the browser's own, for files that no bundler has packed.
  return name === 'NotLoadedError' || name === 'ChunkLoadError' || /dynamically imported module/.test(message ?? '');
}

/** The error that a promise was rejected with: its zone wraps that when nobody has caught it. */
export function causeOf(error: unknown): unknown {
  return (error as { rejection?: unknown } | null | undefined)?.rejection ?? error;
}
