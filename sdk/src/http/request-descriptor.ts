import { InjectionToken } from '@angular/core';

/** One request, before it is decided how it is sent. */
export interface RequestDescriptor {
  /** The gateway client for the request. Feature applications use "BFF". */
  targetId: string;
  method: string;
  headers: Record<string, string[]>;
  /** The path, with ":name" for each parameter. */
  pathPattern: string;
  pathParams: Record<string, string>;
  /** If a name occurs several times, its values are joined with commas. */
  query: Record<string, string>;
  /** The beginning of an absolute address. The container replaces it with the gateway's base address. */
  origin?: string;
  body?: BodyInit;
  withCredentials?: boolean;
  abortSignal?: AbortSignal;
}

/** Sends a request. Rejects only if no answer comes. */
export type RequestHandler = (descriptor: RequestDescriptor) => Promise<Response>;

/** One step of a handler chain: passes the request on, changed or unchanged, or answers it. */
export type RequestInterceptor = (descriptor: RequestDescriptor, next: RequestHandler) => Promise<Response>;

export const HTTP_HANDLER = new InjectionToken<RequestHandler>('HttpHandler');

/** Interceptors that an application adds to its own handler chain. Provide it with `multi`. */
export const HTTP_INTERCEPTORS = new InjectionToken<readonly RequestInterceptor[]>('HttpInterceptors');
