import { inject, NgZone, provideEnvironmentInitializer } from '@angular/core';
import { NavController } from '@ionic/angular';
import { Overlays } from '@tx-q7700/kit';
import { type Feature, FeatureKeys } from '../../core/contract';
import { host as released } from '../feature';
import { featureRoute } from '../open-feature';
import { ContainerFeatureTogglingService } from '../toggles/container-feature-toggling.service';
import { ContainerOpsToggleStrategy, type OpsToggleOverride } from '../toggles/container-ops-toggle.strategy';

const otherPage = () => import('./other-page.component').then((m) => m.OtherPageComponent);
const planner = (path: string, opsToggle?: FeatureKeys) =>
  featureRoute(path, '@tx-q7700/e2e-mf-planner', 'e2e-mf-planner', opsToggle);

/** For the browser tests and the fast loop: pages that show the applications of `e2e/features`. */
const testPages: Feature = {
  microRoutes: [planner('planner')],
  outerRoutes: [
    {
      path: 'e2e',
      pathMatch: 'full',
      loadComponent: () => import('./home-page.component').then((m) => m.HomePageComponent),
    },
    planner('e2e/planner'),
    planner('e2e/other-planner', FeatureKeys.Help),
    { path: 'e2e/planner-help', loadComponent: otherPage },
    {
      path: 'e2e/other',
      loadComponent: async () => {
        await new Promise((done) => setTimeout(done, 300));
        return otherPage();
      },
    },
  ],
  modalRoutes: [{ path: 'hilsen', outlet: 'modal', loadComponent: otherPage }],
  providers: [
    provideEnvironmentInitializer(() => {
      const [navigation, overlays, zone] = [inject(NavController), inject(Overlays), inject(NgZone)];
      const [toggles, notices] = [inject(ContainerFeatureTogglingService), inject(ContainerOpsToggleStrategy)];
      Object.assign(window, {
        go: (url: string) => zone.run(() => navigation.navigateForward(url)),
        closeModal: () => zone.run(() => overlays.closeTopmost()),
        setToggle: (key: string, isOn: boolean) => zone.run(() => toggles.toggleFeature(key, isOn)),
        setNotice: (key: string, value?: OpsToggleOverride) => zone.run(() => notices.setOverride(key, value)),
      });
    }),
  ],
};

export const host: readonly Feature[] = [...released, testPages];
