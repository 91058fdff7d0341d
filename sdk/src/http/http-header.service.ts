import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';

/** Makes the headers that the gateway wants. */
@Injectable({ providedIn: 'root' })
export class HttpHeaderService {
  /** The header that asks for a version of an answer; the version is a text: "1" and "1.0" are two. */
  getVersionHeader(version: string, format = 'json', extra: Record<string, string> = {}): HttpHeaders {
    return new HttpHeaders({ Accept: `application/vnd.corvelle-v${version}+${format}`, ...extra });
  }
}
