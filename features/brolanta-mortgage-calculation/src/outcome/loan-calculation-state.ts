import { signal } from '@angular/core';
import type { DisplayErrorMessage } from '../errors/display-error';
import type { CalculationOutcome } from './calculation-outcome';
import type { CalculationOutcomeService } from './calculation-outcome.service';

/** The partner first creates the outcome of a loan calculation, which then is read. */
interface LoanCalculationState {
  readonly isLoading: boolean;
  readonly error?: DisplayErrorMessage;
  readonly outcome?: {
    readonly bqCalculationId: string;
    readonly isLoading: boolean;
    readonly error?: DisplayErrorMessage;
    readonly data?: CalculationOutcome;
  };
}

/** One loan calculation of a scenario, and how far it is. */
export class LoanCalculationProgress {
  private readonly current = signal<LoanCalculationState | undefined>(undefined);
  /** Undefined before it begins. */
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

  fetch(bqCalculationId: string): void {
    this.current.set({ isLoading: false, outcome: { bqCalculationId, isLoading: true } });
    this.service.getCalculationOutcome(bqCalculationId).subscribe({
      next: (data) => this.current.set({ isLoading: false, outcome: { bqCalculationId, isLoading: false, data } }),
      error: (error: DisplayErrorMessage) =>
        this.current.set({ isLoading: false, outcome: { bqCalculationId, isLoading: false, error } }),
    });
  }
}
