/*
 * Reads the current context from the store and dispatches the load that fits it: the overview, or
 * the details of one profile.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { ProfileActions, selectProfilingContext } from '../contract';

/** Loads the data of the page that the customer is on again. */
@Injectable({ providedIn: 'root' })
export class ReloadService {
  private readonly store = inject(Store);
  private readonly place = this.store.selectSignal(selectProfilingContext);

  reloadPage(investmentProfileId?: string): void {
    const { context, investmentProfileId: shownId } = this.place() ?? {};
    if (!context) return;
    if (context === 'overview') return this.store.dispatch(ProfileActions.loadInvestmentProfiles());
    // A passed id wins over the one in the context; with neither, nothing is loaded.
    const id = investmentProfileId ?? shownId;
    if (id) this.store.dispatch(ProfileActions.loadInvestmentProfileDetails({ id }));
  }
}
