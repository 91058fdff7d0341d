import type { Type } from '@angular/core';
import type { ApiIdentifier } from '@tx-q7700/corvelle-sdk/host-apis';
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

export interface ContactFeature extends AppPart {
  /** What other applications and the container may show, by the element's name. */
  elements?: Readonly<Record<string, Type<unknown>>>;
  /** What others may call. */
  apis?: readonly ServedApi[];
}

interface ServedApi {
  readonly id: ApiIdentifier<object>;
  readonly service: Type<object>;
}

/** Makes sure that the service can do what the API promises. */
export function serve<T extends object>(id: ApiIdentifier<T>, service: Type<T>): ServedApi {
  return { id, service };
}
