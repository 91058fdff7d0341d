import { Directive, inject, Input, type TemplateRef } from '@angular/core';
import { map } from 'rxjs';
import { OpsTogglingService } from './ops-toggling.service';
import { ToggledView } from './toggled-view';

/**
 * Shows its template unless an operational notice has closed the feature: `*cvxIfOpsEnabled="'key'; else other"`. Later
 * changes of the key have no effect.
 */
@Directive({ selector: '[cvxIfOpsEnabled]' })
export class IfOpsEnabledDirective extends ToggledView {
  @Input({ required: true }) cvxIfOpsEnabled!: string;
  @Input() cvxIfOpsEnabledElse?: TemplateRef<unknown>;
  private readonly toggles = inject(OpsTogglingService);

  protected isOn = () => this.toggles.getOpsToggle(this.cvxIfOpsEnabled).pipe(map((status) => !status?.blocking));
  protected getOther = () => this.cvxIfOpsEnabledElse;
}
