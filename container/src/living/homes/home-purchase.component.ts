import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, ViewEncapsulation } from '@angular/core';
import { MicroFrontendDirective } from '@tx-q7700/corvelle-sdk';

/** Shows the page of the home-purchase feature application. */
@Component({
  selector: 'qzl-boligkoeb',
  changeDetection: ChangeDetectionStrategy.OnPush,
  encapsulation: ViewEncapsulation.None,
  imports: [MicroFrontendDirective],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `<qzh-boligkoeb cvxMicroFrontend />`,
})
export class HomePurchaseComponent {}
