import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Tells that a loan cannot be shown here; a modal, or a page of its own. */
@Component({
  selector: 'qzl-priority-loan-notice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class PriorityLoanNoticeComponent {
  readonly productName = input('');
  readonly creditorName = input('');
}
