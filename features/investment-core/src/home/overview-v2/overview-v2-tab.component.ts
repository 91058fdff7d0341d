import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-overview-v2', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class OverviewV2TabComponent {}
