import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-custody-account-history-export',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountHistoryExportComponent {}
