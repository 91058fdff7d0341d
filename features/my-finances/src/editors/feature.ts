/*
 * Defines the modal routes for adding an item, each with a function that imports its component
 * dynamically. Four of the paths share one component and are told apart by the class type in their
 * route data; the others name a component of their own.
 */
import { ClassTypeEnum } from '../contract/wealth-items';
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { modalRoute } from '../contract/feature';

const describedItemRoute = (path: string, classType: ClassTypeEnum) => {
  const route = modalRoute(path, () =>
    import('./add-described-item.component').then((m) => m.AddDescribedItemComponent),
  );
  // Spreading route.data keeps whatever modalRoute put there. For 'add-pension-item' the result
  // also carries PENSION_WEALTH_ITEM, which the shared component needs to know its kind.
  return { ...route, data: { ...route.data, classType } };
};

export const editors: AppPart = {
  routes: [
    describedItemRoute('add-account-item', ClassTypeEnum.ACCOUNT_WEALTH_ITEM),
    describedItemRoute('add-investment-item', ClassTypeEnum.INVESTMENT_WEALTH_ITEM),
    describedItemRoute('add-pension-item', ClassTypeEnum.PENSION_WEALTH_ITEM),
    describedItemRoute('add-other-item', ClassTypeEnum.OTHER_WEALTH_ITEM),
    modalRoute('add-business-item', () =>
      import('./add-business-item.component').then((m) => m.AddBusinessItemComponent),
    ),
    modalRoute('add-real-estate-item', () =>
      import('./add-real-estate-item.component').then((m) => m.AddRealEstateItemComponent),
    ),
    modalRoute('add-vehicle-item', () => import('./add-vehicle-item.component').then((m) => m.AddVehicleItemComponent)),
    modalRoute('add-remote-vehicle', () =>
      import('./add-remote-vehicle-item.component').then((m) => m.AddRemoteVehicleItemComponent),
    ),
  ],
};
