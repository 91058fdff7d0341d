/*
 * Turns typed text into address suggestions and runs the flow that adds a home. Text enters
 * through queryBy and comes out as suggestions in viewModel$, joined with the flow's state from
 * the key-figures facade. The flow's state belongs to that facade: this service only dispatches
 * actions and watches the result.
 */
import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  debounce,
  distinctUntilChanged,
  filter,
  map,
  type Observable,
  of,
  switchMap,
  take,
  timer,
} from 'rxjs';
import { AddressSearchService } from '../base/requests/clients';
import { AddHomeActions } from '../site/contract';
import { LoansKeyFiguresFacade } from '../site/loans-key-figures.facade';
import type { DawaAddress } from './contract';

/** Milliseconds between the last key press and the search. */
const PAUSE = 250;
const none: readonly DawaAddress[] = [];

/** Searches for addresses, and adds the home. */
@Injectable()
export class DawaSearchService {
  private readonly search = inject(AddressSearchService);
  private readonly keyFigures = inject(LoansKeyFiguresFacade);
  private readonly text$ = new BehaviorSubject('');

  /**
   * Empty text skips the pause, so clearing takes effect at once. switchMap cancels a request when
   * newer text arrives, and catchError sits inside it so that a failed request gives an empty list
   * without ending later searches.
   */
  private readonly addresses$ = this.text$.pipe(
    debounce((text) => (text ? timer(PAUSE) : of(true))),
    distinctUntilChanged(),
    switchMap((text) =>
      text
        ? this.search.getAddresses(text).pipe(
            map((addresses) => addresses ?? none),
            catchError(() => of(none)),
          )
        : of(none),
    ),
  );
  readonly viewModel$ = combineLatest([this.addresses$, this.keyFigures.addHomeFlow$]).pipe(
    map(([addresses, { behaviours }]) => ({ addresses, behaviours })),
  );

  queryBy(text: string): void {
    this.text$.next(text);
  }

  clearSearch(): void {
    this.queryBy('');
  }

  /** Clears the result of an earlier attempt to add a home. */
  clearState(): void {
    this.keyFigures.dispatch(AddHomeActions.clearFlow());
  }

  addHome({ id }: DawaAddress): Observable<{ succeeded: boolean }> {
    // Must come before the state is read: the filter lets an idle flow through, so the result of
    // an earlier attempt could be taken for this one.
    this.keyFigures.dispatch(AddHomeActions.startFlow({ dawaId: id }));
    return this.keyFigures.addHomeFlow$.pipe(
      filter(({ processingAddHomeFlow }) => !processingAddHomeFlow),
      take(1),
      map(({ behaviours: { error, homeNotAdded, outOfHours } }) => ({
        succeeded: !error && !homeNotAdded && !outOfHours,
      })),
    );
  }
}
