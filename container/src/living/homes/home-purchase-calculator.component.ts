import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';

/** The calculator of the home-purchase feature application. */
@Component({
  selector: 'qzl-boligkoebsberegner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MicroFrontendDirective],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `<qzh-boligkoebsberegner cvxMicroFrontend />`,
  styles: `
    :host {
      display: block;
    }
    /* Without the application it takes no room. */
    :host:has(> :not(:defined)) {
      display: none;
    }
  `,
})
export class HomePurchaseCalculatorComponent {}
