/*
 * Chooses the picture at the top of the contact drawer. The choice is made once, when the
 * component is created, and nothing is shown if the bank has no partner and no avatar applies.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BankNumber } from '@tx-q7700/config';
import { AdvisorAvatarComponent } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';
import { INSURANCE_PARTNER } from '../core/partners';

/** Logo of the partner, or the bank's adviser if the bank answers questions about insurances itself. */
@Component({
  selector: 'ban-insurance-contact-logo',
  imports: [AdvisorAvatarComponent],
  template: `
    @if (showBankAvatar) {
      <tmq-advisor-avatar size="xl" />
    } @else if (logoSource) {
      <img alt="" [src]="logoSource" />
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
    }
    img {
      max-width: 100%;
      height: 3rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceContactLogoComponent {
  protected readonly showBankAvatar = inject(ENVIRONMENT).bank.bankNumber === BankNumber.BREVIKABANK;
  /**
   * Must stay below `showBankAvatar`, which it reads while the fields are initialised. The partner
   * isn't injected at all if the avatar is shown.
   */
  protected readonly logoSource = this.showBankAvatar ? null : (inject(INSURANCE_PARTNER)?.logo ?? null);
}
