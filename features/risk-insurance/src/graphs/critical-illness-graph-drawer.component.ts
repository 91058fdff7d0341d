/*
 * Gives the shared explanation template its title and paragraphs on critical illness, and reports
 * to telemetry that the drawer was opened.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import { RiskInsuranceTelemetryService } from '../data';

@Component({
  selector: 'critical-illness-graph-drawer',
  imports: [KitTitle, TranslatePipe],
  templateUrl: './explanation-drawer.html',
  styleUrl: './explanation-drawer.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CriticalIllnessGraphDrawerComponent {
  protected readonly title = 'risk-insurance.illness.coverage.critical-illness-graph.drawer.title';
  protected readonly paragraphs = [
    'risk-insurance.illness.coverage.critical-illness-graph.drawer.body-1',
    'risk-insurance.illness.coverage.critical-illness-graph.drawer.body-2',
  ];

  constructor() {
    // Sent from the constructor, so each new instance reports one opening. It is also a place
    // where inject() may be called.
    inject(RiskInsuranceTelemetryService).trackUserAction({
      type: 'prg_risk_insurance_open_modal',
      modal: 'critical-illness-graph-drawer',
    });
  }
}
