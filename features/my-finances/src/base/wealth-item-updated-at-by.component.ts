/*
 * Works out who changed a wealth item last and turns the answer into a translation key, with a
 * name if one is known. The item gives the date and the raw `changedBy` text, and the store's
 * wealth state tells which customer and view are current. The checks in `author` run from the bank
 * to the current customer to the sharing partner, and the template draws nothing while the result
 * is undefined.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LongDatePipe } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { selectWealthState, type UnsavedWealthItem } from '../contract';
import { isChangedByCustomer } from './changed-by';
import { SharedWithUtil } from './shared-with.util';

/** Shows when an item was last changed, and who changed it. */
@Component({
  selector: 'my-finances-wealth-item-updated-at-by',
  imports: [LongDatePipe, TranslatePipe],
  template: `
    @if (author(); as author) {
      <p class="kit-text-sml kit-center">
        {{ 'wealth.my-finances.overview.updated' | translate }}
        {{ author.key | translate: { name: author.name } }},
        {{ wealthItem()?.updatedAt | longDate }}
      </p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WealthItemUpdatedAtByComponent {
  readonly wealthItem = input<UnsavedWealthItem>();

  private readonly state = inject(Store).selectSignal(selectWealthState);
  /**
   * Read once when the component is created, so it is a plain boolean and not a signal.
   */
  private readonly isCurrentUserAdvisor = inject(STATIC_MODULE_PROPS).role === 'advisor';

  protected readonly author = computed((): { key: string; name?: string } | undefined => {
    const { updatedAt, changedBy } = this.wealthItem() ?? {};
    const { customerId, customerName, currentView, viewSharing } = this.state();
    // The date, the author, the customer and the view are all needed. If one is missing, the whole
    // line is left out.
    if (!updatedAt || !changedBy || !customerId || !currentView) return undefined;
    // A `changedBy` without a customer's id counts as the bank. Only the wording depends on the
    // reader's role.
    if (!isChangedByCustomer(changedBy))
      return {
        key: this.isCurrentUserAdvisor
          ? 'wealth.my-finances.overview.changed-by-bank.advisor'
          : 'wealth.my-finances.overview.changed-by-bank.customer',
      };
    if (changedBy === customerId)
      return { key: 'wealth.my-finances.overview.changed-by-customer.named', name: customerName };
    // The other customer is named only once sharing is in place and the ids match.
    const isSharingPartner =
      viewSharing.sharingStatus === 'SHARING_CREATED' && changedBy === SharedWithUtil.getCustomerId(currentView);
    // This is false or an empty string when no name can be given, and both lead to the nameless
    // text below.
    const name = isSharingPartner && SharedWithUtil.getCustomerIdentifier(currentView);
    return name
      ? { key: 'wealth.my-finances.overview.changed-by-customer.named', name }
      : { key: 'wealth.my-finances.overview.changed-by-customer.nameless' };
  });
}
