import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ApiAcquisitionService, MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';
import { INVESTMENT_PROFILING_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { loadInView } from '@tx-q7700/kit';
import { catchError, defer, EMPTY, Subject, switchMap } from 'rxjs';

/** The investment profile of an account; takes no room where there is none, or where that can't be told. */
@Component({
  selector: 'cx3-account-profile-card',
  imports: [MicroFrontendDirective],
  host: { '[hidden]': '!showInpCard$()' },
  template: `
    @if (showInpCard$()) {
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

  private readonly asked = new Subject<string>();
  protected readonly showInpCard$ = toSignal(
    this.asked.pipe(switchMap((accountId) => defer(() => this.hasProfile(accountId)).pipe(catchError(() => EMPTY)))),
    { initialValue: false },
  );

  constructor() {
    loadInView(this.accountId, (accountId) => this.asked.next(accountId));
  }

  private async hasProfile(accountId: string): Promise<boolean> {
    const profiling = await this.apis.getApi(INVESTMENT_PROFILING_API);
    return profiling.showInvestmentProfileCard(accountId);
  }
}
