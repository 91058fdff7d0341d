import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitOutcome } from '@tx-q7700/kit';

/** Stands in place of the options once an agreement is made. */
@Component({
  selector: 'qzl-agreement-approved',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitOutcome],
  host: { '[attr.title]': 'null' },
  template: `<kit-outcome outcome="done" [title]="title()" [subtitle]="subtitle()" />`,
})
export class AgreementApprovedComponent {
  readonly title = input('');
  readonly subtitle = input('');
}
