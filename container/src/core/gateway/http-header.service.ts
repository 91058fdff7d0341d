import type { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { HttpHeaderService as VersionHeaders } from '@tx-q7700/corvelle-sdk';

/** The Accept header by which a gateway tells the versions of an endpoint apart. */
@Injectable({ providedIn: 'root' })
export class HttpHeaderService extends VersionHeaders {
  /** The header as the options of a request. */
  getVersionHeaderAsObject(...version: Parameters<VersionHeaders['getVersionHeader']>): { headers: HttpHeaders } {
    return { headers: this.getVersionHeader(...version) };
  }
}
