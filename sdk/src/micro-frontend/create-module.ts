/*
 * Lets a container start an Angular application and exchange props and APIs with it. `bootstrap`
 * must write the props before the module is created, because the module injects them. Later
 * records go through `changes` in the application's zone, while `navigateToId` leaves that zone.
 */
import { enableProdMode, getPlatform, NgZone, provideZoneChangeDetection, type Type } from '@angular/core';
import { platformBrowser } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { externalizeApi } from '../apis/zones';
import { MicroFrontendApiRegistrationStrategy } from './api-strategies';
import type { MicroFrontendManifest } from './manifest';
import { type DynamicProps, STATIC_MODULE_PROPS, type StaticProps } from './module-props';
import { writeProps } from './props-entry';

/** The functions of a feature application that the container calls. */
export interface MicroFrontendModule {
  /** Starts the application, and returns the APIs that it serves. */
  bootstrap(staticProps: StaticProps, dynamicProps: DynamicProps): Promise<{ apis: Record<string, object> }>;
  /** Replaces the whole previous record. */
  updateProps(dynamicProps: DynamicProps): void;
}

/** Makes the default export of a feature application's `module.ts`. */
export function createMicroFrontendModule(manifest: MicroFrontendManifest, module: Type<unknown>): MicroFrontendModule {
  let changes: BehaviorSubject<DynamicProps>;
  let zone: NgZone | undefined;

  return {
    async bootstrap(staticProps, dynamicProps) {
      // The mode is set only before the page's first platform is created. Later applications reuse
      // that platform.
      if (!getPlatform() && staticProps.optimizationsEnabled) enableProdMode();
      changes = new BehaviorSubject(dynamicProps);
      // Passes a function for the zone, which doesn't exist until the module has started.
      writeProps(manifest, { staticProps: withNavigationOutside(staticProps, () => zone), dynamicProps: changes });
      const { injector } = await (getPlatform() ?? platformBrowser()).bootstrapModule(module, {
        applicationProviders: [provideZoneChangeDetection({ eventCoalescing: true })],
      });
      const started = (zone = injector.get(NgZone));
      // Not awaited: the container may set the address after it has received the APIs.
      void injector
        .get(STATIC_MODULE_PROPS)
        .routingApi?.ready.then(() => started.run(() => injector.get(Router).initialNavigation()));
      const apis = [...injector.get(MicroFrontendApiRegistrationStrategy).registeredApis];
      return { apis: Object.fromEntries(apis.map(([id, api]) => [id, externalizeApi(started, api)])) };
    },

    updateProps(dynamicProps) {
      // Without a started application there is no zone, and the record is dropped.
      zone?.run(() => changes.next(dynamicProps));
    },
  };
}

function withNavigationOutside(props: StaticProps, zone: () => NgZone | undefined): StaticProps {
  if (!props.navigateToId) return props;
  // Keeps `this` for the container's function, which is later called on its own.
  const navigateToId = props.navigateToId.bind(props);
  return {
    ...props,
    navigateToId: (id, params) => {
      const navigate = () => navigateToId(id, params);
      // Looked up at each call. During the start it is still unset, and the call goes straight
      // through.
      const own = zone();
      if (own) own.runOutsideAngular(navigate);
      else navigate();
    },
  };
}
