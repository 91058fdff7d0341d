import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';

/** Makes headers for the gateway. */
@Injectable({ providedIn: 'root' })
export class HttpHeaderService {
  /** Returns the header that asks for a version of an answer. To the gateway, "1" and "1.0" are different versions. */
  getVersionHeader(version: string, format = 'json', extra: Record<string, string> = {}): HttpHeaders {
    return new HttpHeaders({ Accept: `application/vnd.corvelle-v${version}+${format}`, ...extra });
  }
}
