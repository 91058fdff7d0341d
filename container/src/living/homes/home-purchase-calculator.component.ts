import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';

/** Shows the calculator of the home-purchase feature application. */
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
    /* Takes no space if the feature application isn't loaded. */
    :host:has(> :not(:defined)) {
      display: none;
    }
  `,
})
export class HomePurchaseCalculatorComponent {}
