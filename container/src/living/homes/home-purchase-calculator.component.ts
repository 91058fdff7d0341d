import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';

/** The calculator of the home-purchase feature application. */
@Component({
  selector: 'qzl-boligkoebsberegner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MicroFrontendDirective],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  host: { '[style.display]': '"block"' },
  template: `<qzh-boligkoebsberegner cvxMicroFrontend />`,
})
export class HomePurchaseCalculatorComponent {}
