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
 * After a reload the customer's choices are lost, so he starts again. After the end of the declaration, "back" in the
 * browser can't open its pages any more.
 */
const underWay: CanActivateFn = () => {
  const router = inject(Router);
  if (inject(NationalityAndTaxNavigationService).isUnderWay) return true;
  return router.parseUrl(router.lastSuccessfulNavigation() ? '/tmq' : NationalityAndTaxPage.INTRODUCTION);
};
/** The first page can always be opened, except by "back" after the declaration has ended. */
const askedOrUnderWay: CanActivateFn = (...page) =>
  inject(Router).currentNavigation()?.trigger !== 'popstate' || underWay(...page);
/** The receipt can't be opened by a bookmark, because it would say that the declaration has been made. */
const openedByApp: CanActivateFn = () => {
  const router = inject(Router);
  return !!router.lastSuccessfulNavigation() || router.parseUrl('/tmq');
};

/** The declaration of nationalities and tax countries. It is also the portal "enrollment", which has only pages. */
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
