import type { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { HttpHeaderService as VersionHeaders } from '@tx-q7700/corvelle-sdk';

/** Makes the Accept header, which selects the version of an endpoint. */
@Injectable({ providedIn: 'root' })
export class HttpHeaderService extends VersionHeaders {
  /** Returns the header as request options. */
  getVersionHeaderAsObject(...version: Parameters<VersionHeaders['getVersionHeader']>): { headers: HttpHeaders } {
    return { headers: this.getVersionHeader(...version) };
  }
}
