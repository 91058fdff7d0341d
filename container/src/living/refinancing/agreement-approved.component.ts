import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitEmptyState } from '@tx-q7700/kit';

/** Stands in place of the options once an agreement is made. */
@Component({
  selector: 'qzl-agreement-approved',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitEmptyState],
  host: { '[attr.title]': 'null' },
  template: `
    <kit-empty-state size="page" iconName="verify" themeColor="success" [title]="title()" [subtitle]="subtitle()" />
  `,
})
export class AgreementApprovedComponent {
  readonly title = input('');
  readonly subtitle = input('');
}
