/*
 * Adds test pages to the released features and puts helper functions on `window`. The routes cover
 * sample applications, slow and modal pages, and one route for each element in the manifests,
 * built when that part of the app is first opened. After bootstrap the helpers let a browser test
 * navigate, switch toggles and list addresses from outside Angular.
 */
import { APP_BOOTSTRAP_LISTENER, inject, NgZone } from '@angular/core';
import { type Route, Router, type Routes } from '@angular/router';
import { NavController } from '@ionic/angular';
import { ApiAcquisitionService, ApiIdentifier, PdfViewerService } from '@tx-q7700/corvelle-sdk';
import { childrenOf, Overlays } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { type Feature, FeatureKeys } from '../../core/contract';
import { host as released } from '../feature';
import { MicroFrontendManifestService } from '../micro-frontend-manifest.service';
import { featureRoute } from '../open-feature';
import { ContainerFeatureTogglingService } from '../toggles/container-feature-toggling.service';
import { ContainerOpsToggleStrategy, type OpsToggleOverride } from '../toggles/container-ops-toggle.strategy';

const otherPage = () => import('./other-page.component').then((m) => m.OtherPageComponent);
/**
 * Mounts the same application at several paths, so they share one running instance.
 */
const planner = (path: string, opsToggle?: FeatureKeys) =>
  featureRoute(path, '@tx-q7700/e2e-mf-planner', 'e2e-mf-planner', opsToggle);

/**
 * Routes for all elements of all applications, by name. An element with pages of its own gets a page, the others are
 * shown on a common one.
 */
async function elementRoutes(): Promise<Routes> {
  // `inject` must run before the `await` takes effect, because the injection context ends at the
  // first pause.
  const manifests = await firstValueFrom(inject(MicroFrontendManifestService).getManifests());
  return [...manifests.values()].flatMap(({ name: application, elements = [] }) =>
    elements.map(({ name, routing }): Route =>
      routing
        ? featureRoute(name, application, name)
        : { path: name, loadComponent: () => import('./element-page.component').then((m) => m.ElementPageComponent) },
    ),
  );
}

/** The addresses of all loaded pages below these routes, with ":id" for their parameters. */
function addressesOf(routes: Routes, parent = ''): string[] {
  // Walks the routes depth first, a page before the pages below it. `planner('planner')` gives
  // only `/planner`, because its one child is a wildcard.
  return routes.flatMap((route) => {
    const { path, outlet = 'primary', component, loadComponent, loadChildren } = route;
    // Wildcards and routes without a path have no address to list, and pages in other outlets,
    // such as the modal `hilsen`, are left out with everything below them.
    if (path === undefined || path === '**' || outlet !== 'primary') return [];
    // An empty path adds no segment: below `/e2e` it stays `/e2e`, without a closing slash.
    const address = path ? `${parent}/${path}` : parent;
    const below = childrenOf(route);
    // A lazy route whose children are not available yet counts as a page itself, so its address is
    // not lost. Once they are, it is listed only if it has a component.
    const isPage = component || loadComponent || (loadChildren && !below);
    return [...(isPage ? [address] : []), ...addressesOf(below ?? [], address)];
  });
}

/** Pages for the browser tests and the development server: the applications in `e2e/features`, and single elements. */
const testPages: Feature = {
  microRoutes: [planner('planner')],
  outerRoutes: [
    {
      path: 'e2e',
      pathMatch: 'full',
      loadComponent: () => import('./home-page.component').then((m) => m.HomePageComponent),
    },
    { path: 'e2e/element', loadChildren: elementRoutes },
    planner('e2e/planner'),
    planner('e2e/other-planner', FeatureKeys.Help),
    { path: 'e2e/planner-help', loadComponent: otherPage },
    {
      path: 'e2e/other',
      loadComponent: async () => {
        // Delays the import, so the first opening of this page takes at least 300 ms.
        await new Promise((done) => setTimeout(done, 300));
        return otherPage();
      },
    },
  ],
  modalRoutes: [{ path: 'hilsen', outlet: 'modal', loadComponent: otherPage }],
  providers: [
    {
      provide: APP_BOOTSTRAP_LISTENER,
      multi: true,
      // These routes open their pages in the app's root.
      useFactory: () => {
        // Everything is injected here, while the factory has an injection context. The listener
        // and the functions on `window` run later, when `inject` would throw.
        const [navigation, overlays, zone] = [inject(NavController), inject(Overlays), inject(NgZone)];
        const [toggles, notices] = [inject(ContainerFeatureTogglingService), inject(ContainerOpsToggleStrategy)];
        const [apis, documents] = [inject(ApiAcquisitionService), inject(PdfViewerService)];
        const router = inject(Router);
        return () =>
          Object.assign(window, {
            // Calls from a test or the browser console start outside the Angular zone. `run`
            // brings them in, so the page is updated afterwards, and the same holds for the other
            // helpers that use it.
            getApi: (id: string) => zone.run(() => apis.getApi(new ApiIdentifier(id))),
            showPdf: (title: string, base64: string) => zone.run(() => documents.showPdf(title, base64)),
            // Reads the configuration at each call, so routes loaded since the last call are
            // included.
            addresses: () => addressesOf(router.config),
            go: (url: string) => zone.run(() => navigation.navigateForward(url)),
            closeModal: () => zone.run(() => overlays.closeTopmost()),
            setToggle: (key: string, isOn: boolean) => zone.run(() => toggles.toggleFeature(key, isOn)),
            setNotice: (key: string, value?: OpsToggleOverride) => zone.run(() => notices.setOverride(key, value)),
          });
      },
    },
  ],
};

export const host: readonly Feature[] = [...released, testPages];
