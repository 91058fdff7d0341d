import { NgModule } from '@angular/core';
import { type Route, RouterModule } from '@angular/router';
import { PensionRedirectGuard } from './pension-redirect.guard';

const redirect = (path: string, defaultBackHref?: string): Route => ({
  path,
  canActivate: [PensionRedirectGuard],
  data: defaultBackHref ? { defaultBackHref } : {},
  children: [],
});

/** Redirects the old addresses of the pension pages, which are now a feature application. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { ...redirect(''), pathMatch: 'full' },
      redirect('health-declarations'),
      redirect('wea-mf', '/tmq/my-finances'),
      redirect('prg-mf', '/tmq/risk-insurance/%3Ffrom%3Dpension'),
    ]),
  ],
})
export class PensionModule {}
