/*
 * Lets the customer pick a loan type and returns the pick by closing the modal. An ordinary type
 * closes it at once, with just that type as the result. The guided type keeps it open and shows
 * the guide below the list, and the modal closes when an advice is accepted, with the accepted
 * question in the result.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import { type GuideQuestion, LoanType, type LoanTypeChoice } from './contract';
import { LoanTypeOptionsListComponent } from './loan-type-options-list.component';
import { ProductSelectionGuideComponent } from './product-selection-guide.component';

/** Drawer to choose which types of loans are shown. Closes with a `LoanTypeChoice`. */
@Component({
  selector: 'qzl-loan-type-drawer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitTitle, LoanTypeOptionsListComponent, ProductSelectionGuideComponent, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'filter_loantype_drawer_title' | translate }}</kit-title>
    <qzl-loantype-options-list
      [selectedLoanType]="chosen()"
      [adviceResult]="adviceResult()"
      (itemClicked)="choose($event)"
    />
    @if (chosen() === guided) {
      <qzl-product-selection-guide (advice)="accept($event)" (questionEvent)="scrollToBottom()" />
    }
  `,
})
export class LoanTypeDrawerComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly modal = inject<ModalRef<LoanTypeChoice>>(ModalRef);

  readonly selectedLoanType = input<LoanType>();
  readonly adviceResult = input<GuideQuestion>();

  /**
   * Follows the input but can be set locally; a new input value replaces the local choice.
   */
  protected readonly chosen = linkedSignal(() => this.selectedLoanType());
  protected readonly guided = LoanType.GuidedProduct;

  protected choose(type: LoanType): void {
    this.chosen.set(type);
    // The guided type has no advice yet at this point, so the modal must stay open for the
    // questions.
    if (type !== LoanType.GuidedProduct) void this.modal.close({ type });
  }

  protected accept(adviceResult: GuideQuestion): void {
    void this.modal.close({ type: LoanType.GuidedProduct, adviceResult });
  }

  /** Scrolls to the newest question. */
  protected scrollToBottom(): void {
    // The guide comes last in the template, so aligning the end of the host shows the newest
    // question.
    this.host.scrollIntoView({ block: 'end', behavior: 'smooth' });
  }
}
