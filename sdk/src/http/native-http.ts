import { InjectionToken } from '@angular/core';

export interface NativeHttpRequest {
  method: string;
  headers: Record<string, string>;
  responseType: 'blob';
  data?: ArrayBuffer;
  serializer?: 'raw';
}

export interface NativeHttpResponse {
  status: number;
  headers: Record<string, string>;
  data?: Blob;
  error?: BodyInit;
}

/** The phone's own way to send requests. */
export interface NativeHttp {
  /** Rejects with the answer when its status is an error, else with what kept it from coming. */
  sendRequest(address: string, request: NativeHttpRequest): Promise<NativeHttpResponse>;
}

export const NATIVE_HTTP_TOKEN = new InjectionToken<NativeHttp>('NativeHttp');
