import { effect, signal, untracked } from '@angular/core';
import { catchError, EMPTY, type Observable } from 'rxjs';
import type { DisplayErrorMessage } from './display-error';

interface LoadState<T> {
  readonly isLoading: boolean;
  readonly error?: { readonly displayErrorMessage: DisplayErrorMessage };
  /** Stays while it is loaded again, and when that fails. */
  readonly data?: T;
}

/**
 * What a page loads: at once, again whenever an input that `request` reads changes, and on `retry`. The newest load
 * replaces one that still runs.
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
      // What another input has brought never stands beside this one's failure.
      state.update(({ data }) => ({ data: isRetry ? data : undefined, isLoading: true }));
      const subscription = answer.subscribe({
        next: (data) => state.set({ data, isLoading: false }),
        error: (displayErrorMessage: DisplayErrorMessage) =>
          state.update(({ data }) => ({ data, isLoading: false, error: { displayErrorMessage } })),
      });
      onCleanup(() => subscription.unsubscribe());
    });
  });
  /** What is known stays in sight, and as it is unless the answer differs. */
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
