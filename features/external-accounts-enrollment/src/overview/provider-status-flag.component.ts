/*
 * Shows a provider's status as a flag, and nothing while the status is null, missing or empty.
 * Depending on `displayNumberOfAccounts`, the flag holds either the account counts or the
 * translated status.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitFlag } from '@tx-q7700/kit';
import { NumberOfAccountsPipe, ProviderStatusPipe } from './provider.pipes';
import type { ExternalAccount } from './provider.service';

@Component({
  selector: 'app-provider-status-flag',
  imports: [KitFlag, NumberOfAccountsPipe, ProviderStatusPipe],
  template: `
    @if (providerStatus(); as status) {
      @if (displayNumberOfAccounts()) {
        <kit-flag [themeColor]="status === 'MORE_ACCOUNTS_AVAILABLE' ? 'success' : 'transparent'">
          {{ externalAccounts()! | numberOfAccounts }}
        </kit-flag>
      } @else {
        <kit-flag themeColor="semi-light">{{ status | providerStatus }}</kit-flag>
      }
    }
  `,
  styles: `
    kit-flag {
      white-space: normal;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProviderStatusFlagComponent {
  readonly displayNumberOfAccounts = input(false);
  readonly providerStatus = input<string | null>();
  /**
   * Needed when `displayNumberOfAccounts` is true and there is a status: the template asserts it
   * with `!`, and the pipe filters the list at once.
   */
  readonly externalAccounts = input<readonly ExternalAccount[]>();
}
