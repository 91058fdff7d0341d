import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { modalRoute } from '../contract/feature';

const foundVehicle = modalRoute('add-remote-vehicle', () =>
  import('../editors/add-remote-vehicle-item.component').then((m) => m.AddRemoteVehicleItemComponent),
);

export const add: AppPart = {
  routes: [
    modalRoute('add-wealth-item', () => import('./add-item-menu.component').then((m) => m.AddItemMenuComponent)),
    {
      ...modalRoute('add-remote-vehicle-intro', () =>
        import('./add-remote-vehicle-intro.component').then((m) => m.AddRemoteVehicleIntroComponent),
      ),
      children: [foundVehicle],
    },
    modalRoute(
      'advisor-create-shared-view',
      () => import('./advisor-create-shared-view.component').then((m) => m.AdvisorCreateSharedViewComponent),
      { customHeight: '400px' },
    ),
  ],
};
