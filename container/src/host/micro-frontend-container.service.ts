import { Location } from '@angular/common';
import { inject, Injectable, NgZone } from '@angular/core';
import { Router } from '@angular/router';
import { type IonRouterOutlet, NavController } from '@ionic/angular';
import { type ApiAcquisitionStrategy, ApiIdentifier, CONSOLE_TOKEN, NotLoadedError } from '@tx-q7700/corvelle-sdk';
import type { MicroFrontendManifest, MicroFrontendModule } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { PagePlaces } from '@tx-q7700/kit';
import { firstValueFrom, type Observable, skipWhile } from 'rxjs';
import { GlobalErrorHandler } from '../core';
import { ContainerTelemetryStrategy } from '../core/contract';
import { available, ContainerApiRegistrationStrategy } from './apis/container-api-registration.strategy';
import { APP_CONFIG } from './contract';
import { HostRoutingApi } from './host-routing-api';
import { MicroFrontendLoaderService } from './micro-frontend-loader.service';
import { MicroFrontendManifestService } from './micro-frontend-manifest.service';
import { MicroFrontendPropsService } from './micro-frontend-props.service';

interface Application {
  readonly routing: HostRoutingApi;
  readonly started: Promise<void>;
}

/**
 * After this time a page opens even if its application is still navigating, for example because a guard has stopped it.
 */
const LONGEST_SETTLING_MS = 3000;

/** After this time an application starts without the APIs that it needs at once. It can still request them later. */
const EAGER_API_MS = 5000;

/** Starts each feature application when its first element or API is needed, and keeps it running until the app ends. */
@Injectable({ providedIn: 'root' })
export class MicroFrontendContainerService {
  private readonly appId = inject(APP_CONFIG).id;
  private readonly console = inject(CONSOLE_TOKEN);
  private readonly errors = inject(GlobalErrorHandler);
  private readonly loader = inject(MicroFrontendLoaderService);
  private readonly location = inject(Location);
  private readonly manifests = inject(MicroFrontendManifestService);
  private readonly nav = inject(NavController);
  private readonly places = inject(PagePlaces);
  private readonly props = inject(MicroFrontendPropsService);
  private readonly registry = inject(ContainerApiRegistrationStrategy);
  private readonly router = inject(Router);
  private readonly telemetry = inject(ContainerTelemetryStrategy);
  private readonly zone = inject(NgZone);

  private readonly applications = new Map<string, Application>();
  /** For each starting application, the names of the applications that it waits for. */
  private readonly awaited = new Map<string, Set<string>>();

  /** Finds APIs for feature applications. Each application wraps them for its own Angular zone. */
  private readonly acquireApi: ApiAcquisitionStrategy = {
    getApi: async (identifier) => {
      await this.ensureApiAvailable(identifier);
      return this.acquireApi.getApiSync(identifier);
    },
    getApiSync: (identifier) => available(this.registry.getExternalApi(identifier), identifier),
  };

  /** Settles when the API is registered, or when no application serves it. */
  async ensureApiAvailable(identifier: ApiIdentifier): Promise<void> {
    if (this.registry.hasRegisteredApi(identifier)) return;
    const provider = await this.findManifest(({ apis }) => apis?.some(({ id }) => id === identifier.id));
    if (provider) await this.start(provider).started;
  }

  /** With `outlet` the element is the page of a route, and its application gets the addresses below the mount path. */
  async onElementInit(
    elementName: string,
    mountPath?: string,
    outlet?: IonRouterOutlet,
  ): Promise<{ isVisible: Observable<boolean> }> {
    const { routing, started } = await this.startByElement(elementName);
    if (mountPath && outlet) {
      routing.setBasePath(mountPath);
      routing.setHostRouterOutlet(outlet);
    }
    await started;
    return { isVisible: routing.isVisible };
  }

  /** Makes the application open the page that the container will show. */
  async prepare(elementName: string, mountPath: string, url: string): Promise<void> {
    const { routing, started } = await this.startByElement(elementName);
    await started;
    await Promise.race([
      routing.prepare(mountPath, url),
      new Promise((resolve) => setTimeout(resolve, LONGEST_SETTLING_MS)),
    ]);
  }

  private async startByElement(elementName: string): Promise<Application> {
    const manifest = await this.findManifest(({ elements }) => elements?.some(({ name }) => name === elementName));
    if (manifest) return this.start(manifest);
    const error = new Error(`No feature application defines the element ${elementName}`);
    this.console.warn(error.message); // some banks don't have all applications
    throw error;
  }

  private async findManifest(
    matches: (manifest: MicroFrontendManifest) => boolean | undefined,
  ): Promise<MicroFrontendManifest | undefined> {
    const manifests = await firstValueFrom(this.manifests.getManifests()).catch((cause: unknown) => {
      throw new NotLoadedError('The list of feature applications could not be loaded', { cause });
    });
    return [...manifests.values()].find(matches);
  }

  private start(manifest: MicroFrontendManifest): Application {
    const { name } = manifest;
    let application = this.applications.get(name);
    if (!application) {
      const routing = new HostRoutingApi(this.router, this.zone, this.location, this.errors, this.places, this.nav);
      // Runs outside the zone. Otherwise each click would trigger change detection in both applications.
      const started = this.zone.runOutsideAngular(() => this.load(manifest, routing));
      application = { routing, started };
      this.applications.set(name, application);
      started.catch(() => this.applications.delete(name)); // the next call tries again
    }
    return application;
  }

  private async load(manifest: MicroFrontendManifest, routingApi: HostRoutingApi): Promise<void> {
    try {
      await this.bootstrap(manifest, routingApi);
    } catch (cause) {
      const { name } = manifest;
      const message = `${name} could not start`;
      this.console.error(message, cause);
      const reason = cause instanceof Error ? cause : new Error(`The files of ${name} could not be loaded`);
      this.telemetry.trackError(reason, { microFrontend: name });
      throw new NotLoadedError(message, { cause });
    }
  }

  private async bootstrap(manifest: MicroFrontendManifest, routingApi: HostRoutingApi): Promise<void> {
    const [module] = await Promise.all([this.loader.loadMicroFrontend(manifest), this.loadEagerApis(manifest)]);
    const staticProps = await this.props.getStaticProps(manifest, { acquireApi: this.acquireApi, routingApi });
    const dynamicProps = await firstValueFrom(this.props.dynamicProps);
    const { apis } = await module.bootstrap(staticProps, dynamicProps);
    for (const [id, api] of Object.entries(apis)) this.registry.registerExternalApi(new ApiIdentifier(id), api);
    this.reportMissingParts(manifest);
    this.passChanges(module, dynamicProps);
  }

  /** Reports missing elements and APIs on the console, because a page only stays empty without its element. */
  private reportMissingParts({ name, apis = [], elements = [] }: MicroFrontendManifest): void {
    const missing = [
      ...elements.map((element) => element.name).filter((element) => !customElements.get(element)),
      ...apis.map(({ id }) => id).filter((id) => !this.registry.hasRegisteredApi(new ApiIdentifier(id))),
    ];
    if (missing.length > 0)
      this.console.error(`${name} names in its manifest what it does not define: ${missing.join(', ')}`);
  }

  /** Also passes on changes that came while the application was starting. */
  private passChanges(module: MicroFrontendModule, initialProps: object): void {
    this.props.dynamicProps
      .pipe(skipWhile((props) => props === initialProps))
      .subscribe((props) => this.zone.runOutsideAngular(() => module.updateProps(props)));
  }

  /** Loads the APIs that the application needs at once. If one fails, the application starts without it. */
  private async loadEagerApis({ name, requiredApis = [] }: MicroFrontendManifest): Promise<void> {
    const eager = requiredApis.filter(({ eager, onlyForApps }) => eager && (onlyForApps?.includes(this.appId) ?? true));
    const awaited = new Set<string>();
    this.awaited.set(name, awaited);
    await Promise.all(
      eager.map(async ({ id }) => {
        if (this.registry.hasRegisteredApi(new ApiIdentifier(id))) return;
        const provider = await this.findManifest(({ apis }) => apis?.some((api) => api.id === id));
        // Two applications that wait for each other would never start.
        if (!provider || this.isWaitingFor(provider.name, name)) return;
        awaited.add(provider.name);
        await Promise.race([
          this.start(provider).started.catch(() => undefined), // the failure was already reported
          new Promise((resolve) => setTimeout(resolve, EAGER_API_MS)),
        ]);
      }),
    );
    this.awaited.delete(name);
  }

  private isWaitingFor(waiting: string, other: string): boolean {
    if (waiting === other) return true;
    return [...(this.awaited.get(waiting) ?? [])].some((next) => this.isWaitingFor(next, other));
  }
}
