import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitEmptyState } from '@tx-q7700/kit';

/** Shown when the flow can't go on. */
@Component({
  selector: 'app-generic-error',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitEmptyState, TranslatePipe],
  styles: `
    :host {
      display: block;
      margin-top: 56px;
    }
  `,
  template: `
    @let key = 'create-payment.views.generic-error.empty-state';
    <kit-empty-state
      iconName="warning"
      themeColor="warning"
      data-testid="generic-error-empty-state"
      [title]="key + '.title' | translate"
      [subtitle]="key + '.subtitle' | translate"
    />
  `,
})
export class GenericErrorComponent {
  constructor() {
    inject(TelemetryService).trackUserAction({ type: 'ipf_generic_error' });
  }
}
