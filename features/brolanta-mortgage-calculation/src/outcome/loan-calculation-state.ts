/*
 * Runs a calculation in two steps and publishes its progress as one signal. create requests the
 * outcome and passes the id it receives to fetch, which loads the data under that id. Each step
 * replaces the whole state, so an error or data from an earlier step doesn't linger.
 */
import { signal } from '@angular/core';
import type { DisplayErrorMessage } from '../errors/display-error';
import type { CalculationOutcome } from './calculation-outcome';
import type { CalculationOutcomeService } from './calculation-outcome.service';

/** A calculation takes two requests: the first creates the outcome, the second loads it. */
interface LoanCalculationState {
  /**
   * True only during the first request; after that, outcome.isLoading tells about the second.
   */
  readonly isLoading: boolean;
  readonly error?: DisplayErrorMessage;
  readonly outcome?: {
    /**
     * Kept when loading fails, so that fetch can be called again with it and no new outcome has to
     * be created.
     */
    readonly bqCalculationId: string;
    readonly isLoading: boolean;
    readonly error?: DisplayErrorMessage;
    readonly data?: CalculationOutcome;
  };
}

/** Calculates one loan of a scenario, and stores how far the calculation is. */
export class LoanCalculationProgress {
  private readonly current = signal<LoanCalculationState | undefined>(undefined);
  /** Undefined until the calculation starts. */
  readonly state = this.current.asReadonly();

  constructor(
    private readonly service: CalculationOutcomeService,
    private readonly calculationScenarioId: string,
    readonly loanCalculationId: string,
  ) {}

  create(): void {
    this.current.set({ isLoading: true });
    this.service.createCalculationOutcome(this.calculationScenarioId, this.loanCalculationId).subscribe({
      next: (bqCalculationId) => this.fetch(bqCalculationId),
      error: (error: DisplayErrorMessage) => this.current.set({ isLoading: false, error }),
    });
  }

  /**
   * Can also be called without create if the id is already known.
   */
  fetch(bqCalculationId: string): void {
    this.current.set({ isLoading: false, outcome: { bqCalculationId, isLoading: true } });
    this.service.getCalculationOutcome(bqCalculationId).subscribe({
      next: (data) => this.current.set({ isLoading: false, outcome: { bqCalculationId, isLoading: false, data } }),
      error: (error: DisplayErrorMessage) =>
        this.current.set({ isLoading: false, outcome: { bqCalculationId, isLoading: false, error } }),
    });
  }
}
