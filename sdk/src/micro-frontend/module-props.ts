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

/** What the container passes to a feature application once, when it starts. */
export interface StaticProps {
  locale: 'da' | 'en';
  role: 'customer' | 'advisor';
  environmentId: EnvironmentId;
  bankNumber: number;
  /** The gateway's address. Like the next two, it ends with "/". */
  baseUrl: string;
  /** The address of the second gateway. */
  piBaseUrl?: string;
  /** The address of the application's own files. */
  deployUrl: string;
  mockEnabled: boolean;
  mockApi?: MockApi;
  /** Opens a page of another application. */
  navigateToId?(id: string, params?: object): void;

  // Only the SDK uses the following properties.
  /** The application runs without a container and uses the browser's address directly. */
  standalone?: boolean;
  optimizationsEnabled?: boolean;
  routingApi?: HostRoutingApi;
  acquireApi: ApiAcquisitionStrategy;
  microFrontendElementApi: MicroFrontendElementApi;
  nativePlugins: NativePlugins;
  telemetry: TelemetryStrategy;
  /** The container's interceptors, and the `fetch` at the end of its chain. */
  httpInterceptors: readonly RequestInterceptor[];
  fetchStrategy: FetchStrategy['fetch'];
  /** The container's complete handler chain, for majors that don't build their own. */
  httpHandler: RequestHandler;
  /** The container's plain `fetch` to the gateway, for the oldest copy of the SDK. */
  bffApi?: FetchStrategy['fetch'];
}

/** What the container passes to a feature application again at each change. Each record replaces the previous one. */
export interface DynamicProps {
  toggles?: Record<string, boolean>;
  opsToggles?: Record<string, OpsToggleStatus>;
}

export const STATIC_MODULE_PROPS = new InjectionToken<StaticProps>('StaticModuleProps');
export const DYNAMIC_MODULE_PROPS = new InjectionToken<BehaviorSubject<DynamicProps>>('DynamicModuleProps');

/** The application's answers in mock mode. If two match, the first one answers. */
export type MockHandlers = (props: StaticProps & { mockApi: MockApi }) => readonly MockHandler[];
