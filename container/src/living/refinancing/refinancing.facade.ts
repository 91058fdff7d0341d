/*
 * Gives components a small view of the refinancing state and a way to dispatch, and reads a state
 * that isn't there as false or undefined.
 */
import { inject, Injectable } from '@angular/core';
import { type Action, Store } from '@ngrx/store';
import { map, type Observable } from 'rxjs';
import { type RefinanceFlowStep, selectRefinancing } from './contract';

@Injectable({ providedIn: 'root' })
export class RefinancingFacade {
  private readonly store = inject(Store);
  private readonly state$ = this.store.select(selectRefinancing);

  /**
   * These streams can repeat a value, since a change to another field of the state passes through
   * them too.
   */
  readonly agreementApproved$ = this.state$.pipe(map((state) => !!state?.agreementApproved));
  readonly automationStatus$ = this.state$.pipe(map((state) => state?.automationStatus));
  readonly refinanceLoading$ = this.state$.pipe(map((state) => !!state?.refinanceLoading));

  refinanceNextFlowStepIs$(step: RefinanceFlowStep): Observable<boolean> {
    return this.state$.pipe(map((state) => state?.nextStep === step));
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
