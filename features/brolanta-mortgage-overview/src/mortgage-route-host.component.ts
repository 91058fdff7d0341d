/*
 * Hosts the routed pages and lays a centred spinner over them while the default loan guard reports
 * that it is loading. The guard owns the loading state, and this component only reads it.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MicroFrontendRootComponent } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitSpinner } from '@tx-q7700/kit';
import { DefaultLoanGuard } from './customer/default-loan.guard';

/** Shows the pages of this application. */
@Component({
  selector: 'app-mortgage-route-host',
  imports: [KitSpinner, MicroFrontendRootComponent],
  template: `
    <cvx-mf-root />
    @if (isLoading()) {
      <kit-spinner />
    }
  `,
  styles: `
    kit-spinner {
      position: absolute;
      top: 50%;
      left: 50%;
      translate: -50% -50%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MortgageRouteHostComponent {
  readonly visible = input<boolean>();
  /**
   * Undefined until the guard's stream emits, which the template treats as not loading. The field
   * initializer gives inject and toSignal the injection context they need, and the subscription
   * ends with the component.
   */
  protected readonly isLoading = toSignal(inject(DefaultLoanGuard).isLoading$);
}
