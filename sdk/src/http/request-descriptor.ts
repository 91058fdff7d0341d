import { InjectionToken } from '@angular/core';

/** One request, before anyone knows over which road it goes. */
export interface RequestDescriptor {
  /** The gateway client that the request is meant for; "BFF" for feature applications. */
  targetId: string;
  method: string;
  headers: Record<string, string[]>;
  /** The path with its parameters as ":name". */
  pathPattern: string;
  pathParams: Record<string, string>;
  /** A name that stands there several times has its values joined by commas. */
  query: Record<string, string>;
  /** The beginning of an absolute address; on the way it becomes the gateway's base address, with the path that this has. */
  origin?: string;
  body?: BodyInit;
  withCredentials?: boolean;
  abortSignal?: AbortSignal;
}

/** Sends a request; fails only when nothing answers. */
export type RequestHandler = (descriptor: RequestDescriptor) => Promise<Response>;

/** One step of a handler chain: passes the request on, changed or not, or answers by itself. */
export type RequestInterceptor = (descriptor: RequestDescriptor, next: RequestHandler) => Promise<Response>;

export const HTTP_HANDLER = new InjectionToken<RequestHandler>('HttpHandler');

/** Steps that an application adds to its own handler chain; given as several values. */
export const HTTP_INTERCEPTORS = new InjectionToken<readonly RequestInterceptor[]>('HttpInterceptors');
