import { computed, effect, ErrorHandler, inject, type Signal } from '@angular/core';

/** What a widget needs of its question. When `read` throws, that is reported, and the rest of the page stays usable. */
export function wellFormed<T>(read: () => T): Signal<T | undefined> {
  const errors = inject(ErrorHandler);
  const result = computed((): { value?: T; error?: unknown } => {
    try {
      return { value: read() };
    } catch (error) {
      return { error };
    }
  });
  effect(() => {
    const { error } = result();
    if (error) errors.handleError(error);
  });
  return computed(() => result().value);
}
