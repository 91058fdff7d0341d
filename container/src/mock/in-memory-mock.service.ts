import { HttpErrorResponse, type HttpEvent, HttpHeaders, HttpResponse } from '@angular/common/http';
import { InMemoryDbService, STATUS_CODE_INFO } from 'angular-in-memory-web-api';
import { map, type Observable, timer } from 'rxjs';
import type { MockRequestInfo } from './contract';
import { keepSettings } from './kept-settings';
import { findMockAnswer, type MockAnswer, type MockDataService } from './mock-data.service';

/** Answers the container's requests; the in-memory back end calls the operation named after the request's method. */
export class InMemoryMockService extends InMemoryDbService {
  private static readonly mockDataServiceMap = new Map<string, MockDataService[]>();

  /** The service registered first answers first. */
  static registerMockDataService(feature: string, service: MockDataService): void {
    this.mockDataServiceMap.set(feature, [...(this.mockDataServiceMap.get(feature) ?? []), service]);
  }

  static getMockDataServicemap(): ReadonlyMap<string, readonly MockDataService[]> {
    return this.mockDataServiceMap;
  }

  /** What the registered services answer; an address outside the app that none of them knows is named on the console. */
  static findAnswer(info: MockRequestInfo): MockAnswer | null {
    keepSettings(info);
    const answer = findMockAnswer([...this.mockDataServiceMap.values()].flat(), info);
    if (!answer && /^https?:/.test(info.url))
      console.warn(`[mock-data] no mock found for url: ${info.url} (${info.method.toUpperCase()})`);
    return answer;
  }

  /** No collections: the operations below answer everything. */
  override createDb(): object {
    return {};
  }

  readonly get = executeCall;
  readonly head = executeCall;
  readonly post = executeCall;
  readonly put = executeCall;
  readonly patch = executeCall;
  readonly delete = executeCall;
}

/** Without an answer the request goes to the network. */
function executeCall(info: MockRequestInfo): Observable<HttpEvent<unknown>> | null {
  const answer = InMemoryMockService.findAnswer(info);
  return answer && timer(answer.delayInMs).pipe(map(() => toHttpResponse(answer, info.url)));
}

/** A failure is thrown as the framework's own, so that the app finds the gateway's reasons in the usual place. */
function toHttpResponse({ body, status, headers }: MockAnswer, url: string): HttpEvent<unknown> {
  const statusText = STATUS_CODE_INFO[status]?.text ?? '';
  const options = { status, statusText, headers: new HttpHeaders(headers), url };
  if (status < 200 || status > 299) throw new HttpErrorResponse({ ...options, error: body });
  return new HttpResponse({ ...options, body });
}
