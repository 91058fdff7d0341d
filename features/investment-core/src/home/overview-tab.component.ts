import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-overview', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class OverviewTabComponent {}
