import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitEmptyState } from '@tx-q7700/kit';

@Component({
  selector: 'qzl-loan-empty-or-error',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitEmptyState],
  host: { '[attr.title]': 'null' },
  template: `<kit-empty-state iconName="help" themeColor="warning" [title]="title()" [subtitle]="subtitle()" />`,
  styles: `
    :host {
      display: block;
      padding-top: min(50%, 12rem);
    }
  `,
})
export class LoanEmptyOrErrorComponent {
  readonly title = input('');
  readonly subtitle = input('');
}
