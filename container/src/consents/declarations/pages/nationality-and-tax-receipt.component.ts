/*
 * Shows a success message with one button, which ends the visit by calling leave() on the
 * navigation service. The page keeps no state of its own and reads nothing from the store, so it
 * can be shown without loading anything first.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitPage } from '@tx-q7700/kit';
import { NationalityAndTaxNavigationService } from '../nationality-and-tax-navigation.service';

/** Shown after the signature if the bank still needs a taxpayer number. */
@Component({
  selector: 'tmq-nationality-and-tax-receipt',
  imports: [KitButton, KitEmptyState, KitPage, TranslatePipe],
  template: `
    <kit-page flow [title]="'enrollment.nationality-and-tax.receipt-modal.title' | translate">
      <kit-empty-state
        size="page"
        iconName="verify"
        themeColor="success"
        [title]="'enrollment.nationality-and-tax.receipt-modal.subtitle' | translate"
        [subtitle]="'enrollment.nationality-and-tax.receipt-modal.description' | translate"
      >
        <button kitButton size="lg" (click)="navigation.leave()">
          {{ 'enrollment.nationality-and-tax.ok-button-text' | translate }}
        </button>
      </kit-empty-state>
    </kit-page>
  `,
  styles: `
    button {
      min-width: min(14rem, 100%);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NationalityAndTaxReceiptComponent {
  /**
   * Protected rather than private because the template calls leave() on it directly, and Angular
   * templates can't reach private members.
   */
  protected readonly navigation = inject(NationalityAndTaxNavigationService);
}
