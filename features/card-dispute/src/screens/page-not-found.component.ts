import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';
import { CardDisputeTelemetryService } from '../card-dispute-telemetry.service';

const NOT_FOUND = 'Page not found';

/** Shown if the bank returns a view that this version of the app doesn't know. */
@Component({
  selector: 'card-dispute-page-not-found',
  imports: [KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      size="page"
      iconName="help"
      [title]="'not-found-component.title' | translate"
      [subtitle]="'not-found-component.text' | translate"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageNotFoundComponent {
  constructor() {
    inject(CardDisputeTelemetryService).trackError({ errorType: NOT_FOUND, error: new Error(NOT_FOUND) });
  }
}
