/*
 * Shows the linked banks it is given and reports the customer's clicks to its parent. It changes
 * nothing itself: the requests rise through the overview component to the shell, which dispatches
 * the store actions.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';
import { ProviderLogoComponent } from './provider-logo.component';
import { ProviderStatusFlagComponent } from './provider-status-flag.component';
import type { ExternalAccountProvider } from './provider.service';

/** The customer's other banks, each with its status and buttons. */
@Component({
  selector: 'app-enrolled-provider-list',
  imports: [KitButton, KitCard, KitIcon, ProviderLogoComponent, ProviderStatusFlagComponent, TranslatePipe],
  templateUrl: './enrolled-provider-list.component.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-s);
      overflow-wrap: anywhere;
    }
    .provider,
    .buttons {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--kit-space-xs) var(--kit-space-s);
    }
    .buttons {
      padding-block: var(--kit-space-s);
    }
    .provider {
      padding: var(--kit-space-s) var(--kit-inset);
      justify-content: space-between;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EnrolledProviderListComponent {
  /**
   * Must be bound by the parent, as reading a required input without a value throws. With OnPush,
   * pass a new array after a change; one altered in place isn't noticed.
   */
  readonly externalAccountProviders = input.required<readonly ExternalAccountProvider[]>();
  /**
   * The shell uses just the providerId of the emitted bank.
   */
  readonly clickAddNewAccounts = output<ExternalAccountProvider>();
  readonly clickRenewLogin = output<ExternalAccountProvider>();
  /**
   * Emits the whole provider because the shell needs its name for the confirmation and passes the
   * object on in the removal action.
   */
  readonly clickRemoveProvider = output<ExternalAccountProvider>();
}
