/*
 * Lets the host open the enrollment shell in a modal, and tells the store when that modal has
 * closed, so that its state can react.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import type { ExternalAccountsApi as HostApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { ExternalAccountsShellComponent } from './overview/external-accounts-shell.component';
import { modalIsClosing } from './store/actions';

@Injectable({ providedIn: 'root' })
export class ExternalAccountsApi implements HostApi {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);

  /** Resolves when the modal is visible. */
  openExternalAccountsEnrollmentModal(): Promise<void> {
    const modal = this.overlays.showModal({ component: ExternalAccountsShellComponent, flavor: 'modal' });
    // Not awaited, because the caller waits only until the modal is visible. The dispatch follows
    // later, whenever the modal closes.
    void modal.closed.then(() => this.store.dispatch(modalIsClosing()));
    return modal.presented;
  }
}
