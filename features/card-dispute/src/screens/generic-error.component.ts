import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';

/** Something could not be loaded. Whose card is in wrong hands can't wait for that, and reads what to do at once. */
@Component({
  selector: 'card-dispute-generic-error',
  imports: [KitEmptyState, TranslatePipe],
  host: { class: 'kit-stack', role: 'alert' },
  template: `
    <kit-empty-state
      iconName="warning"
      themeColor="warning"
      [title]="'card-dispute.generic-error.empty-state.title' | translate"
      [subtitle]="'card-dispute.generic-error.empty-state.subtitle' | translate"
    />
    <p>{{ 'card-dispute.generic-error.empty-state.description-block-card' | translate }}</p>
    <p class="kit-pre-line">
      {{ 'card-dispute.generic-error.empty-state.description-block-online-banking' | translate }}
    </p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericErrorComponent {}
