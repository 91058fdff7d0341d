import { modalRoute, type MyFinancesFeature } from '../contract';

export const sharing: MyFinancesFeature = {
  routes: [
    modalRoute('sharing-other-customer', () =>
      import('./sharing-other-customer.component').then((m) => m.SharingOtherCustomerComponent),
    ),
  ],
};
