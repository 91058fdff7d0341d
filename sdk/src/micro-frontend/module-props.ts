import { InjectionToken } from '@angular/core';
import type { BehaviorSubject } from 'rxjs';
import type { ApiAcquisitionStrategy } from '../apis/api-strategies';
import type { FetchStrategy } from '../http/fetch-strategy';
import type { MockApi, MockHandler } from '../http/mock-api';
import type { RequestHandler, RequestInterceptor } from '../http/request-descriptor';
import type { TelemetryStrategy } from '../telemetry/telemetry.service';
import type { OpsToggleStatus } from '../toggles/ops-toggle-status';
import type { NativePlugins } from '../tokens/native-plugins';
import type { EnvironmentId } from '../tokens/tokens';
import type { MicroFrontendElementApi } from './element-api';
import type { HostRoutingApi } from './host-routing-api';

/** What the container tells a feature application once, when it starts. */
export interface StaticProps {
  locale: 'da' | 'en';
  role: 'customer' | 'advisor';
  environmentId: EnvironmentId;
  bankNumber: number;
  /** The gateway; like the other two addresses it ends in "/". */
  baseUrl: string;
  /** The second gateway. */
  piBaseUrl?: string;
  /** The application's own files. */
  deployUrl: string;
  mockEnabled: boolean;
  mockApi?: MockApi;
  /** Opens a page of another application. */
  navigateToId?(id: string, params?: object): void;

  // The rest is for the SDK alone.
  /** The application runs without a container, over the address bar itself. */
  standalone?: boolean;
  optimizationsEnabled?: boolean;
  routingApi?: HostRoutingApi;
  acquireApi: ApiAcquisitionStrategy;
  microFrontendElementApi: MicroFrontendElementApi;
  nativePlugins: NativePlugins;
  telemetry: TelemetryStrategy;
  /** The container's steps of a handler chain, and the end of it. */
  httpInterceptors: readonly RequestInterceptor[];
  fetchStrategy: FetchStrategy['fetch'];
  /** The container's complete chain, for majors that build none. */
  httpHandler: RequestHandler;
  /** The container's gateway as a plain fetch, for the oldest copy of the SDK. */
  bffApi?: FetchStrategy['fetch'];
}

/** What the container tells a feature application again whenever it changes; each record replaces the former one whole. */
export interface DynamicProps {
  toggles?: Record<string, boolean>;
  opsToggles?: Record<string, OpsToggleStatus>;
}

export const STATIC_MODULE_PROPS = new InjectionToken<StaticProps>('StaticModuleProps');
export const DYNAMIC_MODULE_PROPS = new InjectionToken<BehaviorSubject<DynamicProps>>('DynamicModuleProps');

/** The answers that an application gives in mock mode; of two for one address the first wins. */
export type MockHandlers = (props: StaticProps & { mockApi: MockApi }) => readonly MockHandler[];
