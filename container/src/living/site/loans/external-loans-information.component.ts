import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';

/** Explains where the figures of loans from other lenders come from. */
@Component({
  selector: 'qzl-site',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitTitle, TranslatePipe],
  template: `
    <kit-title data-testid="external-loan-flag-title">{{
      'livingSite_info_external_loan_drawer_title' | translate
    }}</kit-title>
    <div class="kit-stack" [innerHTML]="'livingSite_info_external_loan_text' | translate"></div>
  `,
})
export class ExternalLoansInformationComponent {}
