import { HttpErrorResponse, type HttpInterceptor, HttpResponse } from '@angular/common/http';
import { from, of, switchMap, throwError } from 'rxjs';
import { takePrefetched } from '../boot/prefetch';

/** Uses the answers to requests that were sent while the app was loading, instead of sending them again. */
export const prefetchInterceptor: HttpInterceptor = {
  intercept(request, next) {
    const { method, responseType, urlWithParams: url } = request;
    const asked = method === 'GET' && takePrefetched(url);
    if (!asked) return next.handle(request);
    const answer = asked.then(async (response) => {
      const { ok, status } = response;
      const text = await response.text();
      if (!ok) return new HttpErrorResponse({ status, url, error: text });
      return new HttpResponse<unknown>({ status, url, body: responseType === 'json' ? JSON.parse(text) : text });
    });
    return from(answer.catch(() => undefined)).pipe(
      switchMap((found) => {
        if (!found) return next.handle(request); // the early request has failed, so it is sent again
        return found instanceof HttpResponse ? of(found) : throwError(() => found);
      }),
    );
  },
};
