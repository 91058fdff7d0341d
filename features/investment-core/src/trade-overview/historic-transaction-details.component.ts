import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-historic-transaction-details',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoricTransactionDetailsComponent {}
