import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';

@Component({
  selector: 'card-dispute-dispute-completed-state',
  imports: [KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      class="kit-pre-line"
      size="page"
      iconName="checkmark-selected"
      themeColor="success"
      [title]="'card-dispute.dispute-completed-state-component.title' | translate"
      [subtitle]="'card-dispute.dispute-completed-state-component.subtitle' | translate"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisputeCompletedStateComponent {}
