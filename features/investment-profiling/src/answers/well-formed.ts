import { computed, effect, ErrorHandler, inject, type Signal } from '@angular/core';

/**
 * Reads the data that a widget needs from its question. If `read` throws, the error is reported and the value is
 * undefined, so that the rest of the page still works.
 */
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
