import { signal } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';

/** What the steps of a payment have in common: each is one question to the bank, and the page shows that it is asked. */
export abstract class PaymentSteps {
  readonly isLoading = signal(false);

  /** Nothing when the bank has given no answer. */
  protected async ask<T>(answer$: Observable<T>): Promise<T | undefined> {
    this.isLoading.set(true);
    try {
      return await firstValueFrom(answer$);
    } catch {
      return undefined;
    } finally {
      this.isLoading.set(false);
    }
  }
}
