import {
  ChangeDetectionStrategy,
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  inject,
  input,
  signal,
} from '@angular/core';
import { ApiAcquisitionService, MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';
import { INVESTMENT_PROFILING_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { loadInView } from '@tx-q7700/kit';

/** The investment profile of an account. Hidden if the account has none. */
@Component({
  selector: 'cx3-account-profile-card',
  imports: [MicroFrontendDirective],
  host: { '[hidden]': '!isShown()' },
  template: `
    @if (isShown()) {
      <inp-mf-investment-profiling-info-card cvxMicroFrontend [accountId]="accountId()" />
    }
  `,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountProfileCardComponent {
  private readonly apis = inject(ApiAcquisitionService);

  /** The public id of the account. */
  readonly accountId = input.required<string>();

  private readonly shown = signal<string | undefined>(undefined);
  protected readonly isShown = computed(() => this.shown() === this.accountId());

  constructor() {
    loadInView(this.accountId, (accountId) => void this.showIfProfileExists(accountId));
  }

  private async showIfProfileExists(accountId: string): Promise<void> {
    if (this.isShown()) return; // the card reloads itself
    const hasProfile = await this.apis
      .getApi(INVESTMENT_PROFILING_API)
      .then((profiling) => profiling.showInvestmentProfileCard(accountId))
      .catch(() => true); // the card shows the error and a button to try again
    if (hasProfile && accountId === this.accountId()) this.shown.set(accountId);
  }
}
