/*
 * Answers a GET from a response that was requested before Angular's HttpClient ran. `takeAnswer`
 * looks it up by the full address with its query; without one, the request goes on to the next
 * handler.
 */
import { HttpErrorResponse, type HttpInterceptor, HttpResponse } from '@angular/common/http';
import { from, map } from 'rxjs';
import { takeAnswer } from '../boot/asked-ahead';

/** Sends no request that has gone out already while the app was loading. */
export const askedAhead: HttpInterceptor = {
  intercept(request, next) {
    const { method, responseType, urlWithParams: url } = request;
    const answer = method === 'GET' && takeAnswer(url);
    if (!answer) return next.handle(request);
    return from(read(answer)).pipe(
      map(({ ok, status, text }) => {
        if (!ok) throw new HttpErrorResponse({ status, url, error: text });
        return new HttpResponse<unknown>({ status, url, body: responseType === 'json' ? JSON.parse(text) : text });
      }),
    );
  },
};

async function read(answer: Promise<Response>) {
  try {
    const response = await answer;
    // Reading the text may fail too, so it also happens inside the `try`: either failure gives
    // status 0, as HttpClient reports a lost connection.
    return { ok: response.ok, status: response.status, text: await response.text() };
  } catch (error) {
    return { ok: false, status: 0, text: String(error) };
  }
}
