import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The investment profile of an account. */
@Component({
  selector: 'tmq-oip-investment-profile-info',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentProfileInfoComponent {
  /** The public id of the account. */
  readonly accountId = input<string>();
}
