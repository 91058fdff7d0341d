import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, input } from '@angular/core';
import { MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';

/** The investment profile of an account; takes no room where there is none, or where that can't be told. */
@Component({
  selector: 'cx3-account-profile-card',
  imports: [MicroFrontendDirective],
  template: `<inp-mf-investment-profiling-info-card cvxMicroFrontend [accountId]="accountId()" />`,
  styles: `
    :host:not(:has(kit-card)) {
      display: none;
    }
  `,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountProfileCardComponent {
  /** The public id of the account. */
  readonly accountId = input.required<string>();
}
