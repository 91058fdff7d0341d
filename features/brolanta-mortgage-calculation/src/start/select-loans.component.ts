/*
 * Shows the loans with check boxes, and reports the whole selection after each change. The tick is
 * stored in the loan object itself, which the parent component owns, so there is no separate list
 * of selected loans here.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import type { SelectableLoan } from './calculation-settings.service';

/** List of the present loans, with check boxes for those that the new loan will replace. */
@Component({
  selector: 'app-select-loans',
  imports: [AmountPipe, IonCheckbox, KitCard, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    <kit-card>
      <kit-section-header
        slot="header"
        [title]="'brolanta-mortgage-calculation.start-mortgage-calculation.select-loans-to-remortgage' | translate"
      />
      @for (loan of loans(); track $index) {
        <kit-item>
          <ion-checkbox
            slot="start"
            [attr.data-testid]="'loan-' + $index"
            [checked]="loan.selected"
            (ionChange)="select(loan, $event.detail.checked)"
          />
          <h3>{{ loan.loanProductDisplayName }}</h3>
          <p>
            {{ { amount: loan.principalAmountOutstanding, currencyCode: '' } | amount: { digitsInfo: '1.0-0' } }}
          </p>
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectLoansComponent {
  readonly loans = input<readonly SelectableLoan[]>([]);
  /** Emits all ticked loans, in the order of the list. */
  readonly selectionChange = output<readonly SelectableLoan[]>();

  protected select(loan: SelectableLoan, isSelected: boolean): void {
    // Must come before the emit, because the filter below reads this flag. It changes the parent's
    // object in place, so the loans input doesn't signal a change.
    loan.selected = isSelected;
    // The order in which the customer ticks doesn't matter: ticking the third loan and then the
    // first emits the first and the third. When the last tick is removed, an empty list is
    // emitted.
    this.selectionChange.emit(this.loans().filter(({ selected }) => selected));
  }
}
