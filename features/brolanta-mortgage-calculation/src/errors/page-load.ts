import { effect, signal, untracked } from '@angular/core';
import { catchError, EMPTY, type Observable } from 'rxjs';
import type { DisplayErrorMessage } from './display-error';

interface LoadState<T> {
  readonly isLoading: boolean;
  readonly error?: { readonly displayErrorMessage: DisplayErrorMessage };
  /** Kept while loading again, and if that fails. */
  readonly data?: T;
}

/**
 * Loads the data of a page: at once, after `retry`, and whenever a signal that `request` reads changes. A new request
 * cancels the previous one.
 */
export function pageLoad<T>(request: () => Observable<T>) {
  const state = signal<LoadState<T>>({ isLoading: false });
  const attempt = signal(0);
  let lastAttempt = 0;
  effect((onCleanup) => {
    const isRetry = attempt() !== lastAttempt;
    lastAttempt = attempt();
    const answer = request();
    untracked(() => {
      // Keeps the data only for a retry. If an input has changed, the old data is about something else.
      state.update(({ data }) => ({ data: isRetry ? data : undefined, isLoading: true }));
      const subscription = answer.subscribe({
        next: (data) => state.set({ data, isLoading: false }),
        error: (displayErrorMessage: DisplayErrorMessage) =>
          state.update(({ data }) => ({ data, isLoading: false, error: { displayErrorMessage } })),
      });
      onCleanup(() => subscription.unsubscribe());
    });
  });
  /** Loads again without a spinner. The data on screen only changes if the answer differs. */
  const refresh = () => {
    const { data } = state();
    if (!data) return;
    request()
      .pipe(catchError(() => EMPTY))
      .subscribe((answer) => {
        const { data: current, isLoading } = state();
        const isOutdated = isLoading || current !== data;
        if (!isOutdated && JSON.stringify(answer) !== JSON.stringify(data)) state.set({ data: answer, isLoading });
      });
  };
  return { state: state.asReadonly(), retry: () => attempt.update((count) => count + 1), refresh };
}
