/*
 * Shows a page-sized failure message with the given texts and hands the retry event on to the
 * parent, which decides what to load again.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitFailed } from '@tx-q7700/kit';

/**
 * Binding the title attribute to null keeps it off the host element, so the browser shows no
 * tooltip for a title set in a template.
 */
@Component({
  selector: 'qzl-loan-empty-or-error',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitFailed],
  host: { '[attr.title]': 'null' },
  template: `<kit-failed size="page" [title]="title()" [subtitle]="subtitle()" (retry)="retry.emit()" />`,
})
export class LoanEmptyOrErrorComponent {
  readonly title = input('');
  readonly subtitle = input('');
  readonly retry = output();
}
