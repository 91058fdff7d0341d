import { ChangeDetectionStrategy, Component } from '@angular/core';

/** What each home is worth, on the overview. */
@Component({
  selector: 'qzl-valuations-section',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class ValuationsSectionComponent {}
