import { inject, Injector, NgModule } from '@angular/core';
import { type CanActivateFn, Router, RouterModule } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { PortalRegistrationBase } from '../../core';
import { nationalityAndTaxKey } from './contract';
import { NationalityAndTaxNavigationService, NationalityAndTaxPage } from './nationality-and-tax-navigation.service';
import { NationalityAndTaxEffects } from './nationality-and-tax.effects';
import { nationalityAndTaxReducer } from './nationality-and-tax.reducer';
import { AgreementDocumentComponent } from './pages/agreement-document.component';
import { NationalityAndTaxIntroductionComponent } from './pages/nationality-and-tax-introduction.component';
import { NationalityAndTaxReceiptComponent } from './pages/nationality-and-tax-receipt.component';
import { SetNationalityComponent } from './pages/set-nationality.component';
import { SetTaxComponent } from './pages/set-tax.component';

/**
 * Once the page has been loaded anew, what was loaded and chosen is gone: the customer begins again. To a declaration
 * that is done, "back" in the browser leads no more.
 */
const underWay: CanActivateFn = () => {
  const router = inject(Router);
  if (inject(NationalityAndTaxNavigationService).isUnderWay) return true;
  return router.parseUrl(router.lastSuccessfulNavigation() ? '/tmq' : NationalityAndTaxPage.INTRODUCTION);
};
/** The way in is always open, but not the way back to it. */
const askedOrUnderWay: CanActivateFn = (...page) =>
  inject(Router).currentNavigation()?.trigger !== 'popstate' || underWay(...page);
/** A bookmark must not tell the customer that he has declared his taxes. */
const openedByApp: CanActivateFn = () => {
  const router = inject(Router);
  return !!router.lastSuccessfulNavigation() || router.parseUrl('/tmq');
};

/** The declaration of nationality and tax countries: the portal "enrollment", which is pages only. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        pathMatch: 'full',
        component: NationalityAndTaxIntroductionComponent,
        canActivate: [askedOrUnderWay],
      },
      { path: 'nationality', component: SetNationalityComponent, canActivate: [underWay] },
      { path: 'tax', component: SetTaxComponent, canActivate: [underWay] },
      { path: 'agreement', component: AgreementDocumentComponent, canActivate: [underWay] },
      { path: 'receipt', component: NationalityAndTaxReceiptComponent, canActivate: [openedByApp] },
    ]),
  ],
  providers: [provideState(nationalityAndTaxKey, nationalityAndTaxReducer), provideEffects(NationalityAndTaxEffects)],
})
export class NationalityAndTaxModule extends PortalRegistrationBase {
  constructor() {
    super(inject(Injector), 'enrollment');
  }
}
