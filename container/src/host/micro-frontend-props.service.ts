/*
 * Builds what an application receives when it starts, and the stream of what can change
 * afterwards. The static properties are assembled anew for each application from injected
 * services, the configuration and the application's folder. The dynamic ones are shared: they
 * first emit when both kinds of toggles have a value, and late subscribers get the latest record.
 * The same object is replayed to them, which lets the container recognise the record that it
 * already passed on by comparing references.
 */
import { inject, Injectable, LOCALE_ID } from '@angular/core';
import {
  ENVIRONMENT_ID,
  FeatureTogglingService,
  FetchStrategyService,
  HTTP_HANDLER,
  MICRO_FRONTEND_ELEMENT_API,
  NATIVE_PLUGINS,
  OpsTogglingService,
  type RequestHandler,
  TELEMETRY_STRATEGY,
} from '@tx-q7700/corvelle-sdk';
import type { DynamicProps, MicroFrontendManifest, StaticProps } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { combineLatest, firstValueFrom, type Observable, shareReplay } from 'rxjs';
import { ENVIRONMENT } from '../core/contract';
import { AppInfoService } from './apis/app-info.service';
import { CONTAINER_SDK_CONFIG } from './contract';
import { MicroFrontendLocations } from './micro-frontend-locations';

/**
 * The properties that the container passes to feature applications. All get the same ones, and each SDK major reads
 * those that it knows.
 */
@Injectable({ providedIn: 'root' })
export class MicroFrontendPropsService {
  private readonly appInfo = inject(AppInfoService);
  private readonly config = inject(CONTAINER_SDK_CONFIG);
  private readonly elements = inject(MICRO_FRONTEND_ELEMENT_API);
  private readonly environment = inject(ENVIRONMENT);
  private readonly environmentId = inject(ENVIRONMENT_ID);
  private readonly fetching = inject(FetchStrategyService);
  private readonly httpHandler = inject(HTTP_HANDLER);
  /**
   * Only the exact value `en` selects English. Any other locale, `en-GB` included, becomes `da`.
   */
  private readonly locale = inject<string>(LOCALE_ID) === 'en' ? 'en' : 'da';
  private readonly locations = inject(MicroFrontendLocations);
  private readonly nativePlugins = inject(NATIVE_PLUGINS);
  private readonly telemetry = inject(TELEMETRY_STRATEGY);

  /** Emits a new record when a toggle or an operational notice changes. */
  readonly dynamicProps: Observable<DynamicProps> = combineLatest({
    toggles: inject(FeatureTogglingService).getFeatureToggles(),
    opsToggles: inject(OpsTogglingService).getOpsToggles(),
  }).pipe(shareReplay(1));

  /**
   * `own` holds the parts that the caller makes or chooses for this application. The name in the
   * manifest is used only to look up `deployUrl`, so an application without a known folder gets
   * `undefined` there.
   */
  async getStaticProps(
    { name }: MicroFrontendManifest,
    own: Pick<StaticProps, 'acquireApi' | 'routingApi'>,
  ): Promise<StaticProps> {
    // Waits until the configuration has its first value, so an application cannot start before
    // that.
    const { httpInterceptors, navigate } = await firstValueFrom(this.config);
    const isMock = this.environmentId === 'mock';
    return {
      ...own,
      locale: this.locale,
      role: this.appInfo.getRole(),
      environmentId: this.environmentId,
      bankNumber: this.environment.bank.bankNumber,
      baseUrl: this.environment.baseUrl,
      piBaseUrl: this.environment.piBaseUrl,
      deployUrl: (await firstValueFrom(this.locations))[name],
      mockEnabled: isMock,
      mockApi: isMock ? this.fetching.getMockApi() : undefined,
      // Called through `navigate`, so that the method keeps its `this` when an application calls
      // the property on its own.
      navigateToId: (id, params) => navigate.navigateToId(id, params),
      optimizationsEnabled: this.environment.production,
      microFrontendElementApi: this.elements,
      nativePlugins: this.nativePlugins,
      telemetry: this.telemetry,
      httpInterceptors,
      fetchStrategy: this.fetching.fetch,
      httpHandler: this.httpHandler,
      bffApi: gatewayFetch(this.httpHandler),
    };
  }
}

/** Offers the gateway as a `fetch` function. */
function gatewayFetch(handler: RequestHandler): StaticProps['fetchStrategy'] {
  return (address, { method = 'GET', headers, body, credentials, signal } = {}) => {
    // `/accounts?from=1&to=9` gives the path `/accounts` and the query `{ from: '1', to: '9' }`.
    // Without a question mark `query` is undefined, which makes an empty record.
    const [pathPattern, query] = address.toString().split('?');
    // The handler wants a list of values for each header, so `{ Accept: 'text/plain' }` becomes `{
    // accept: ['text/plain'] }`; `Headers` accepts every form that `fetch` allows and lowercases
    // the names. `pathParams` stays empty because the address already contains its final values.
    // Only `include` sends credentials: `same-origin` and a missing option both give false.
    return handler({
      targetId: 'BFF',
      method,
      headers: Object.fromEntries([...new Headers(headers)].map(([name, value]) => [name, [value]])),
      pathPattern,
      pathParams: {},
      query: Object.fromEntries(new URLSearchParams(query)),
      body: body ?? undefined,
      withCredentials: credentials === 'include',
      abortSignal: signal ?? undefined,
    });
  };
}
