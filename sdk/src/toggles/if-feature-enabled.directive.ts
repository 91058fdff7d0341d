import { Directive, inject, Input, type TemplateRef } from '@angular/core';
import { FeatureTogglingService } from './feature-toggling.service';
import { ToggledView } from './toggled-view';

/**
 * Shows its template while a feature is on: `*cvxIfFeatureEnabled="'key'; else other"`. Later changes of the key have
 * no effect.
 */
@Directive({ selector: '[cvxIfFeatureEnabled]' })
export class IfFeatureEnabledDirective extends ToggledView {
  @Input({ required: true }) cvxIfFeatureEnabled!: string;
  @Input() cvxIfFeatureEnabledElse?: TemplateRef<unknown>;
  private readonly toggles = inject(FeatureTogglingService);

  protected isOn = () => this.toggles.isFeatureEnabled(this.cvxIfFeatureEnabled);
  protected getOther = () => this.cvxIfFeatureEnabledElse;
}
