/*
 * Shows a pool account that PoolAccountDetailsService loads and caches. The constructor connects
 * the inherited page logic to that service, and the value signal follows the account. The handlers
 * lead away from the page: to the search, to the transactions or to an address in the browser.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, ApiAcquisitionService, DateOnlyPipe, FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitFailed,
  KitIcon,
  KitItem,
  KitPage,
  KitPageHeader,
  KitPlaceholder,
  KitSectionHeader,
} from '@tx-q7700/kit';
import { FadeAnimationDirective, NavigationService, openInBrowser, ToastHelperService } from '../../shell';
import { FormatAmountPipe } from '../../kit';
import type { PoolAccountDetails } from '../../gateway';
import { AccountLinePipe } from './account-line.pipe';
import { AccountPage } from './account-page';
import { AccountPageActionsComponent } from './account-page-actions.component';
import { AccountProfileCardComponent } from './account-profile-card.component';
import { PoolAccountDetailsService } from './pool-account-details.service';

/** One pool account with its value and the pools that its money is in. */
@Component({
  selector: 'cx3-pool-account-details-page',
  imports: [
    AccountLinePipe,
    AccountPageActionsComponent,
    AccountProfileCardComponent,
    DateOnlyPipe,
    FadeAnimationDirective,
    FormatAmountPipe,
    FormatNumberPipe,
    KitButton,
    KitCard,
    KitFailed,
    KitIcon,
    KitItem,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    KitSectionHeader,
    TranslatePipe,
  ],
  templateUrl: './pool-account-details-page.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PoolAccountDetailsPageComponent extends AccountPage<PoolAccountDetails> {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly navigation = inject(NavigationService);
  private readonly toasts = inject(ToastHelperService);

  /** Null or undefined if the bank doesn't know the value. */
  protected readonly value = computed<Amount | null | undefined>(() => this.account()?.value);

  /**
   * The load callback uses the local service and not a field, because the fields of this class are
   * set after super() returns.
   */
  constructor() {
    const service = inject(PoolAccountDetailsService);
    super(service, (publicId, refresher) => service.loadPoolAccountDetails(publicId, refresher));
  }

  protected showPaperSearch(): void {
    this.navigation.goToSearch();
  }

  protected openPoolAccountInfoURL(address: string): void {
    // Opening the address is asynchronous and may fail. The catch turns a rejection into a toast
    // called without a text key; without it the rejection would go unhandled.
    openInBrowser(address, this.apis).catch(() => this.toasts.showToast());
  }

  protected goToTransactions(account: PoolAccountDetails): void {
    // Hands over the whole account, not just its public id as the custody pages do for their trade
    // overview.
    this.navigation.goToTransactions(account);
  }
}
