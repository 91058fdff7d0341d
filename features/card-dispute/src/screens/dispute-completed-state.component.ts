import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitOutcome, ModalRef } from '@tx-q7700/kit';

@Component({
  selector: 'card-dispute-dispute-completed-state',
  imports: [KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      class="kit-pre-line"
      outcome="done"
      [title]="'card-dispute.dispute-completed-state-component.title' | translate"
      [subtitle]="'card-dispute.dispute-completed-state-component.subtitle' | translate"
      (finish)="modal.close()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisputeCompletedStateComponent {
  protected readonly modal = inject(ModalRef);
}
