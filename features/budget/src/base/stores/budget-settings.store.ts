import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { ParameterizedBffClient, understand } from '@tx-q7700/corvelle-sdk';
import { catchError, concatMap, EMPTY, type Observable, tap } from 'rxjs';
import type { BudgetSettings } from '../../contract';
import { settings } from '../gateway/answers';
import { BudgetEndpoints } from '../gateway/endpoints';

interface BudgetSettingsState {
  settings: BudgetSettings;
  isLoading: boolean;
  error: unknown;
}

/** The customer's settings for budgets. They are loaded when the store is first used. */
@Injectable({ providedIn: 'root' })
export class BudgetSettingsStore extends ComponentStore<BudgetSettingsState> {
  private readonly gateway = inject(ParameterizedBffClient);

  /** `isOnboarded` is true until the bank has answered, so that the introduction doesn't open too early. */
  readonly settings$ = this.select(({ settings }) => settings);
  readonly isLoading$ = this.select(({ isLoading }) => isLoading);

  /** Stores that the customer has seen the introduction. */
  readonly tourOnboardingGuideFinished = this.effect<void>((actions) =>
    actions.pipe(
      concatMap(() => {
        const { path, options } = BudgetEndpoints.settings.getEndpoint();
        return this.follow(this.gateway.patch(path, { isOnboarded: true }, options));
      }),
    ),
  );

  constructor() {
    super({ settings: { isOnboarded: true }, isLoading: true, error: null });
    const { path, options } = BudgetEndpoints.settings.getEndpoint();
    this.effect(() =>
      this.follow(this.gateway.get(path, options)).pipe(tap({ complete: () => this.patchState({ isLoading: false }) })),
    )();
  }

  private follow(request: Observable<unknown>): Observable<BudgetSettings> {
    return request.pipe(
      understand(settings),
      tap((settings) => this.patchState({ settings })),
      catchError((error: unknown) => {
        this.patchState({ error });
        return EMPTY;
      }),
    );
  }
}
