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

/** The phone's own HTTP stack. */
export interface NativeHttp {
  /** Rejects with the answer if it has an error status, otherwise with the reason why there is no answer. */
  sendRequest(address: string, request: NativeHttpRequest): Promise<NativeHttpResponse>;
}

export const NATIVE_HTTP_TOKEN = new InjectionToken<NativeHttp>('NativeHttp');
