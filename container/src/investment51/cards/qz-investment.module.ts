/*
 * Makes the product section the root component of the portal `qzInvestment`, with its store
 * providers; `feature.ts` loads the module lazily under the same key.
 */
import { inject, Injector, NgModule } from '@angular/core';
import { PortalRegistrationBase } from '../../core';
import { PORTAL_ROOT_COMPONENT } from '../../core/contract';
import { provideQzInvestment } from '../store/provide-qz-investment';
import { QzProductSectionComponent } from './product-section.component';

@NgModule({
  providers: [provideQzInvestment(), { provide: PORTAL_ROOT_COMPONENT, useValue: QzProductSectionComponent }],
})
export class QzInvestmentModule extends PortalRegistrationBase {
  constructor() {
    super(inject(Injector), 'qzInvestment');
  }
}
