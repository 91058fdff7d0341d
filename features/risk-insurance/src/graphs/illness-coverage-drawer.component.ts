/*
 * Supplies the translation keys for an explanation drawer and logs a user action when the drawer
 * is created. The template and styles are shared with the yearly income drawer, so the two classes
 * must keep the same member names.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import { RiskInsuranceTelemetryService } from '../data';

/** Explains the insurance that pays while the customer can't work. */
@Component({
  selector: 'app-illness-coverage-drawer',
  imports: [KitTitle, TranslatePipe],
  templateUrl: './explanation-drawer.html',
  styleUrl: './explanation-drawer.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IllnessCoverageDrawerComponent {
  protected readonly title = 'risk-insurance.illness.coverage.loss-of-wage-earning-capacity-graph.drawer.title';
  protected readonly paragraphs = [
    'risk-insurance.illness.coverage.loss-of-wage-earning-capacity-graph.drawer.body-1',
    'risk-insurance.illness.coverage.loss-of-wage-earning-capacity-graph.drawer.body-2',
    'risk-insurance.illness.coverage.loss-of-wage-earning-capacity-graph.drawer.body-3',
    'risk-insurance.illness.coverage.loss-of-wage-earning-capacity-graph.drawer.body-4',
    'risk-insurance.illness.coverage.loss-of-wage-earning-capacity-graph.drawer.body-5',
  ];

  /**
   * Runs once per instance, so each newly created drawer logs one action and the code that opens
   * it needn't log anything. The service is used just here, so it isn't kept in a field.
   */
  constructor() {
    inject(RiskInsuranceTelemetryService).trackUserAction({
      type: 'prg_risk_insurance_open_modal',
      modal: 'loss-of-wage-earning-capacity-graph-drawer',
    });
  }
}
