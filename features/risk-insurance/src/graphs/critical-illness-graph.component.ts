import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { Insurance } from '../contract';
import { GraphOffsetConstants } from './graph-configuration';

@Component({
  selector: 'critical-illness-graph',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CriticalIllnessGraphComponent {
  readonly criticalIllnessInsurances = input<Insurance[]>();
  readonly criticalIllnessSum = input<Amount>();
  readonly showZelmoItem = input(true);
  readonly showStackedBarLabels = input(true);
  readonly bottomLineWidth = input(GraphOffsetConstants.BOTTOM_LINE_80_PERCENT_WIDTH);
  readonly showInformation = input(true);
}
