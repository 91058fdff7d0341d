import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { distinctUntilChanged, filter, map, take } from 'rxjs';
import { BancassuranceActions, BancassuranceSelectors, type InsuranceText } from './contract';

/** The insurance partner's texts. They are loaded once; until then every text is empty. */
@Injectable({ providedIn: 'root' })
export class BanTranslationService {
  private readonly store = inject(Store);
  private readonly texts = signal<InsuranceText | null>(null);

  constructor() {
    const request = this.store.select(BancassuranceSelectors.insuranceText);
    request
      .pipe(
        map(({ data }) => data),
        filter((data) => data !== undefined),
        take(1),
        takeUntilDestroyed(),
      )
      .subscribe((texts) => this.texts.set(texts));
    // After a failure, clears the request, so that the next page loads the texts again.
    request
      .pipe(
        map(({ error }) => !!error),
        distinctUntilChanged(),
        filter((hasFailed) => hasFailed),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.store.dispatch(BancassuranceActions.clearLoadedInsuranceText()));

    const current = this.store.selectSignal(BancassuranceSelectors.insuranceText);
    inject(DestroyRef).onDestroy(() => {
      if (current().isLoading) this.store.dispatch(BancassuranceActions.clearLoadedInsuranceText());
    });
  }

  /** Returns the text for a key with dots, and replaces "{{ name }}" by the parameter `name`. */
  translate(key: string, parameters?: Readonly<Record<string, unknown>>): string {
    const text = this.getNestedValue(this.texts(), key) as string;
    return parameters ? this.addInterpolations(text, parameters) : text;
  }

  getNestedValue(tree: unknown, key: string, defaultValue: unknown = ''): unknown {
    return key.split('.').reduce((value, part) => {
      const isRecord = typeof value === 'object' && value !== null && Object.hasOwn(value, part);
      return (isRecord && (value as Record<string, unknown>)[part]) || defaultValue;
    }, tree);
  }

  addInterpolations(text: string, parameters: Readonly<Record<string, unknown>>): string {
    return text.replace(/\{\{ ?(\w+) ?\}\}/g, (_, name: string) =>
      Object.hasOwn(parameters, name) ? String(parameters[name] ?? '') : '',
    );
  }
}
