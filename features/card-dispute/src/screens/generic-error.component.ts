import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';

/** Something could not be had; says what can't wait until it can. */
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
