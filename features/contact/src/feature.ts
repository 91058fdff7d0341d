import type { Type } from '@angular/core';
import type { ApiIdentifier } from '@tx-q7700/corvelle-sdk/host-apis';
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';

export interface ContactFeature extends AppPart {
  /** Components that the container and other applications may show, by the name of their element. */
  elements?: Readonly<Record<string, Type<unknown>>>;
  /** APIs that other applications may call. */
  apis?: readonly ServedApi[];
}

interface ServedApi {
  readonly id: ApiIdentifier<object>;
  readonly service: Type<object>;
}

/** Makes the compiler check that the service implements the API. */
export function serve<T extends object>(id: ApiIdentifier<T>, service: Type<T>): ServedApi {
  return { id, service };
}
