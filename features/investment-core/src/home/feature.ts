import { HOME_SERVICE, type InvestmentFeature } from '../contract';
import { HomeService } from './home.service';

export const home: InvestmentFeature = {
  routes: [
    {
      path: '',
      pathMatch: 'full',
      loadComponent: () => import('./investment-home-page.component').then((m) => m.InvestmentHomePageComponent),
    },
    {
      path: 'portfolio',
      loadComponent: () => import('./portfolio-page.component').then((m) => m.PortfolioPageComponent),
    },
  ],
  providers: [{ provide: HOME_SERVICE, useExisting: HomeService }],
};
