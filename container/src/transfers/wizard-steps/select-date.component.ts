import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { ClearingTimeOption } from '../transfer-data/contract';

/** What the drawer closes with once the customer has chosen. */
export interface SelectedDateResult {
  readonly selectedClearingTimeOption?: ClearingTimeOption;
}

/** On which day the money goes, and how fast. */
@Component({ selector: 'tmq-select-date', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
export class SelectDateComponent {}
