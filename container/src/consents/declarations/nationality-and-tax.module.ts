import { inject, Injector, NgModule } from '@angular/core';
import { type CanActivateFn, Router, RouterModule } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { PortalRegistrationBase } from '../../core';
import { nationalityAndTaxKey } from './contract';
import { NationalityAndTaxPage } from './nationality-and-tax-navigation.service';
import { NationalityAndTaxEffects } from './nationality-and-tax.effects';
import { nationalityAndTaxReducer } from './nationality-and-tax.reducer';
import { AgreementDocumentComponent } from './pages/agreement-document.component';
import { NationalityAndTaxIntroductionComponent } from './pages/nationality-and-tax-introduction.component';
import { NationalityAndTaxReceiptComponent } from './pages/nationality-and-tax-receipt.component';
import { SetNationalityComponent } from './pages/set-nationality.component';
import { SetTaxComponent } from './pages/set-tax.component';

/** What was loaded and chosen is gone once the page has been loaded anew: the customer begins again. */
const notFirst: CanActivateFn = () => {
  const router = inject(Router);
  return router.lastSuccessfulNavigation() !== null || router.parseUrl(NationalityAndTaxPage.INTRODUCTION);
};

/** The declaration of nationality and tax countries: the portal "enrollment", which is pages only. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', component: NationalityAndTaxIntroductionComponent },
      { path: 'nationality', component: SetNationalityComponent, canActivate: [notFirst] },
      { path: 'tax', component: SetTaxComponent, canActivate: [notFirst] },
      { path: 'agreement', component: AgreementDocumentComponent, canActivate: [notFirst] },
      { path: 'receipt', component: NationalityAndTaxReceiptComponent },
    ]),
  ],
  providers: [provideState(nationalityAndTaxKey, nationalityAndTaxReducer), provideEffects(NationalityAndTaxEffects)],
})
export class NationalityAndTaxModule extends PortalRegistrationBase {
  constructor() {
    super(inject(Injector), 'enrollment');
  }
}
