import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitOutcome } from '@tx-q7700/kit';

@Component({
  selector: 'card-dispute-dispute-completed-state',
  imports: [KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      class="kit-pre-line"
      outcome="done"
      [title]="'card-dispute.dispute-completed-state-component.title' | translate"
      [subtitle]="'card-dispute.dispute-completed-state-component.subtitle' | translate"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisputeCompletedStateComponent {}
