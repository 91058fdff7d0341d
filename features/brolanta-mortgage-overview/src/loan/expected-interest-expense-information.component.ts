import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';

/** Explains which parts the yearly interest of a loan has. */
@Component({
  selector: 'app-expected-interest-expense-information',
  imports: [KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'housing.explanation-modal.title' | translate }}</kit-title>
    <h3 class="kit-bold">{{ 'housing.explanation-modal.headline' | translate }}</h3>
    <p>{{ 'housing.explanation-modal.text-section' | translate }}</p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpectedInterestExpenseInformationComponent {}
