/*
 * Opens a drawer with the main account and its shadow accounts, and replaces the current page with
 * that of the chosen one. The known accounts supply the data, the overlay shows it, and the
 * callbacks given to it close the drawer before they navigate.
 */
import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { Overlays } from '@tx-q7700/kit';
import { Go } from '../../core/contract';
import { hasApplication } from '../../start-page/contract';
import { AccountSwitcherComponent } from './account-switcher.component';
import { KnownAccountsService, toSwitcherAccount } from './known-accounts.service';
import { MicroNavigationService } from './micro-navigation.service';

/** Switches between the pages of an account and its shadow accounts. */
@Injectable({ providedIn: 'root' })
export class AccountSwitchingService {
  private readonly known = inject(KnownAccountsService);
  private readonly location = inject(Location);
  private readonly navigation = inject(MicroNavigationService);
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  /**
   * Read once when the service is created. If it is false, the drawer gets no `onEdit` and so has
   * no edit button.
   */
  private readonly hasAccountApplication = hasApplication('pac-mf-account');

  canSwitch(publicId: string): boolean {
    // An unknown account gives undefined and one without shadow accounts gives 0, and both become
    // false.
    return !!this.known.find(publicId)?.shadowAccounts.length;
  }

  /** Lets the customer choose the main account or a shadow account. `shownId` is the one that is shown now. */
  onSwitchAccount(shownId: string): void {
    const mainAccount = this.known.find(shownId);
    if (!mainAccount || !this.canSwitch(shownId)) return;
    const switcher = this.overlays.showModal({
      component: AccountSwitcherComponent,
      flavor: 'drawer',
      componentProps: {
        account: toSwitcherAccount(mainAccount, shownId),
        onSelect: (publicId: string) => {
          void switcher.close();
          // Choosing the account that is already shown just closes the drawer.
          if (publicId !== shownId) this.openAccount(publicId);
        },
        onEdit: this.hasAccountApplication
          ? (publicId: string) => {
              void switcher.close();
              void this.navigation.goToAccountDetails(publicId);
            }
          : undefined,
      },
    });
  }

  private openAccount(publicId: string): void {
    // The service belongs to no route, so it reads `backUrl` from the current address. Other query
    // parameters are dropped.
    const { backUrl } = this.router.parseUrl(this.router.url).queryParams;
    // Replacing the history entry keeps the browser's back button from stepping through the
    // accounts that were switched between.
    const extras = { replaceUrl: true, queryParams: { backUrl } };
    // An id may contain a slash: `part/1` becomes `part%2F1` and stays a single path segment.
    this.store.dispatch(Go.withRelativeUrl(`../${encodeURIComponent(publicId)}`, this.location, extras));
  }
}
