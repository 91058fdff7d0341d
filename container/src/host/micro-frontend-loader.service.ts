/*
 * Turns the name of a feature application into its module in a fixed order: find the folder, run
 * the entry script, read the container that the script left on `window`, hand it the shared
 * dependencies, and only then ask it for the module. Each step needs the result of the one before,
 * and a failure in any of them rejects the call.
 */
import { inject, Injectable } from '@angular/core';
import type { MicroFrontendManifest, MicroFrontendModule } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { lastValueFrom } from 'rxjs';
import { shareScope } from '../shared-dependencies/load';
import { MicroFrontendLocations } from './micro-frontend-locations';
import { ScriptLoaderService } from './script-loader.service';

/** The global variable that the entry file of a feature application sets. */
interface FederationContainer {
  init(scope: unknown): Promise<void> | void;
  get(module: string): Promise<() => { default: MicroFrontendModule | Promise<MicroFrontendModule> }>;
}

@Injectable({ providedIn: 'root' })
export class MicroFrontendLoaderService {
  private readonly scripts = inject(ScriptLoaderService);
  /**
   * One lookup serves all calls. `lastValueFrom` settles only when its source completes, which the
   * `take(1)` behind this token ensures.
   */
  private readonly locations = lastValueFrom(inject(MicroFrontendLocations));

  /** Loads the application again at each call, so the caller must keep the result. */
  async loadMicroFrontend({ name }: Pick<MicroFrontendManifest, 'name'>): Promise<MicroFrontendModule> {
    const location = (await this.locations)[name];
    if (!location) {
      throw new Error(`Loading module ${name}: Attempted to load module that is not defined in application`);
    }
    await this.scripts.loadScript(`${location}remoteEntry.js`);
    const global = name.replace('@tx-q7700/', '').replaceAll('-', '_');
    const container = (window as unknown as Record<string, FederationContainer | undefined>)[global];
    if (!container) throw new Error(`Loading module ${name}: its entry file does not define ${global}`);
    // Must come before `get`, because the module takes its shared dependencies from this scope
    // when it is evaluated.
    await container.init(shareScope);
    // `get` gives a factory, and calling it evaluates the module. A `default` that is a promise is
    // unwrapped by the async return.
    return (await container.get('./module'))().default;
  }
}
