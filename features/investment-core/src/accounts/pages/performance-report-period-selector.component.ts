import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-performance-report-period-selector',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceReportPeriodSelectorComponent {}
