import { signal } from '@angular/core';

/** The kit's own pictures by their names; none until they are loaded. */
export const ownIcons = signal<Readonly<Record<string, string>>>({});

let loading: Promise<void> | undefined;

/**
 * Loads the kit's pictures. The first icon that needs one does it too; an application that shows icons at once calls this
 * before its pages.
 */
export function loadOwnIcons(): Promise<void> {
  loading ??= import('./built-in').then(
    ({ builtInIcons }) => ownIcons.set(builtInIcons),
    () => (loading = undefined), // their places stay empty, and the next icon tries again
  );
  return loading;
}
