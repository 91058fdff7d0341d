import { PagePlaces } from '@tx-q7700/kit';
import type { Feature } from '../feature';
import { MenuDeviceType } from './contract';
import { icons } from './icons';
import { ShellPlaces } from './shell-places';

export const shell: Feature = {
  shellPage: { loadComponent: () => import('./shell-page.component').then((m) => m.ShellPageComponent) },
  // The sections of the menu by `place`: 100 everyday banking, 200 all the customer's money, 300 home and security, 400
  // help, 500 the app.
  menu: [
    ...[200, 300, 400, 500].map((place) => ({ place, item: { id: `divider-${place}`, title: '', isDivider: true } })),
    {
      place: 590,
      item: {
        id: '28',
        title: 'menu.old-netbank',
        icon: 'external-link',
        link: { target: '_blank' },
        toggles: [{ key: 'showOnlyForDevice', value: MenuDeviceType.Web }],
      },
    },
  ],
  providers: [{ provide: PagePlaces, useClass: ShellPlaces }],
  icons,
};
