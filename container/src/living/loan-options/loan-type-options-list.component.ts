/*
 * Draws one selectable row for each loan type and reports clicks to the parent. It keeps no
 * selection of its own: the check mark moves only when the parent passes a new selected type back
 * in. The guided row has a subtitle, which names the advised loan type if there is one and
 * otherwise shows a general text.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitIcon, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { type GuideQuestion, LoanType } from './contract';
import { ProductSelectionGuidePipe } from './product-selection-guide.pipe';

@Component({
  selector: 'qzl-loantype-options-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AsyncPipe, KitCard, KitIcon, KitItem, KitSectionHeader, ProductSelectionGuidePipe, TranslatePipe],
  template: `
    <kit-section-header [title]="'loanListoptions_product_selection_guided_Title' | translate" />
    <kit-card>
      @for (type of types; track type) {
        <kit-item
          selectable
          [selected]="type === selectedLoanType()"
          [attr.data-testid]="'loan-type-' + type"
          (click)="itemClicked.emit(type)"
        >
          <kit-icon slot="start" name="checkmark-selected" [class.unselected]="type !== selectedLoanType()" />
          <h3>{{ type | productSelectionGuidePipe | async }}</h3>
          @if (type === guided) {
            <p data-testid="selectedLoanTypeSubtitleText">
              @if (adviceResult()?.adviceLoanType; as advised) {
                {{ 'loanListOptions_product_selection_guided_advice' | translate }}
                {{ advised | productSelectionGuidePipe | async }}
              } @else {
                {{ 'loanListOptions_product_selection_guided_subtitle' | translate }}
              }
            </p>
          }
        </kit-item>
      }
    </kit-card>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-xs);
    }
    .unselected {
      visibility: hidden; /* keeps the names aligned */
    }
  `,
})
export class LoanTypeOptionsListComponent {
  /**
   * While this is undefined, no row is marked; the hidden icons still take up their space.
   */
  readonly selectedLoanType = input<LoanType>();
  /** The advice of the guide. */
  readonly adviceResult = input<GuideQuestion>();
  /**
   * Emits on every click, also on the row that is already selected.
   */
  readonly itemClicked = output<LoanType>();

  /**
   * The rows follow the order of the members in `LoanType`, so a new member gets a row without a
   * change here. Its name comes from the key table of the pipe.
   */
  protected readonly types = Object.values(LoanType);
  protected readonly guided = LoanType.GuidedProduct;
}
