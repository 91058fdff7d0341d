import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-chart-settings-modal', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ChartSettingsModalComponent {}
