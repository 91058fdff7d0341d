/*
 * Shows an empty state for a priority loan, with a button that leads to the overview. One template
 * holds the notice, and the presence of a ModalRef decides whether it stands under a modal title
 * or inside a full page. The button works in both cases: it closes the modal if there is one, and
 * then navigates.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitPage, KitTitle, ModalRef } from '@tx-q7700/kit';

/** Says that the app can't show this loan. Used as a modal and as a page. */
@Component({
  selector: 'qzl-priority-loan-notice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, KitPage, KitTitle, NgTemplateOutlet, TranslatePipe],
  template: `
    <ng-template #notice>
      <kit-empty-state
        size="page"
        iconName="logo"
        [title]="'livingPriorityLoan_emptyState_title' | translate"
        [subtitle]="'livingPriorityLoan_emptyState_subtitle' | translate"
      >
        <button kitButton data-testid="to-overview" (click)="navigateToOverview()">
          {{ 'livingPriorityLoan_emptyState_btnText' | translate }}
        </button>
      </kit-empty-state>
    </ng-template>
    @if (modal) {
      <kit-title>{{ productName() }}</kit-title>
      <ng-container [ngTemplateOutlet]="notice" />
    } @else {
      <!-- The page doesn't use "productName" as its title: it comes from the address, and anyone can write a link. -->
      <kit-page [title]="'livingSite_title' | translate"><ng-container [ngTemplateOutlet]="notice" /></kit-page>
    }
  `,
})
export class PriorityLoanNoticeComponent {
  private readonly apis = inject(ApiAcquisitionService);
  /**
   * Is null when the component is opened as a page. Without optional, creating it there would
   * throw.
   */
  protected readonly modal = inject(ModalRef, { optional: true });

  readonly productName = input('');
  readonly creditorName = input('');

  /**
   * Waits until the modal is closed before it navigates, so the modal isn't left open over the new
   * page. On a page the first step does nothing.
   */
  protected async navigateToOverview(): Promise<void> {
    await this.modal?.close();
    (await this.apis.getApi(NAVIGATE_API)).navigateToId('for-you');
  }
}
