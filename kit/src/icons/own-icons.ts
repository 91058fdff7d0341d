import { signal } from '@angular/core';

/** The kit's icons by name; empty until they are loaded. */
export const ownIcons = signal<Readonly<Record<string, string>>>({});

let loading: Promise<void> | undefined;

/**
 * Loads the kit's icons. `kit-icon` calls it when needed. An application that shows icons from the start should call it
 * before its first page.
 */
export function loadOwnIcons(): Promise<void> {
  loading ??= import('./built-in').then(
    ({ builtInIcons }) => ownIcons.set(builtInIcons),
    () => (loading = undefined), // the icons stay empty, and the next `kit-icon` tries again
  );
  return loading;
}
