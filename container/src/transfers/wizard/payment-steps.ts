import { DestroyRef, inject, signal, type WritableSignal } from '@angular/core';
import { firstValueFrom, from, type Observable } from 'rxjs';

/** What the steps of every payment have in common; their services live as long as the transfer modal. */
export abstract class PaymentSteps {
  private readonly modal = inject(DestroyRef);
  /** The bank is asked something. */
  readonly isLoading = signal(false);
  /** The bank may act already: the customer stays until it has told what came of it. */
  readonly isBinding = signal(false);

  /** Nothing when the bank has given no answer. */
  protected ask<T>(answer$: Observable<T>): Promise<T | undefined> {
    return this.during(this.isLoading, () => this.whileOpen(firstValueFrom(answer$).catch(() => undefined)));
  }

  /** The first value, and none once the modal is gone: then nobody is asked or told anything more. */
  protected async whileOpen<T>(value: Observable<T> | Promise<T>): Promise<T> {
    const first = await firstValueFrom(from(value));
    return this.modal.destroyed ? new Promise<never>(() => undefined) : first;
  }

  protected async during<T>(state: WritableSignal<boolean>, work: () => Promise<T>): Promise<T> {
    state.set(true);
    try {
      return await work();
    } finally {
      state.set(false);
    }
  }
}
