/*
 * Tests the native backend with a real `HttpClient` and a fake plugin in place of the phone.
 * `phone` sets the one answer that the plugin gives and returns the list of what it was sent, so a
 * test can check both directions, including the Base64 bodies.
 */
import { HttpClient, HttpHeaders } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { afterEach, expect, test, vi } from 'vitest';
import { NATIVE_HTTP_PLUGIN, type NativeHttpPlugin } from './native-http';
import { NativeMultipartHttpBackend } from './native-multipart-http-backend';

// Gives the next test the `FormData` of the simulated document again.
afterEach(() => vi.unstubAllGlobals());

type Sent = Parameters<NativeHttpPlugin['send']>[0];

/** The phone's plugin: answers with a status and a text, or not at all. */
function phone(status: number, text: string) {
  const sent: Sent[] = [];
  const plugin: Partial<NativeHttpPlugin> = {
    async send(request) {
      sent.push(request);
      // Status 0 stands for no answer: the plugin rejects, and the text becomes the error's
      // message.
      if (status === 0) throw new Error(text);
      return { status, headers: { Version: '2' }, body: toBase64(text) };
    },
  };
  TestBed.configureTestingModule({ providers: [{ provide: NATIVE_HTTP_PLUGIN, useValue: { plugin } }] });
  return { sent, http: new HttpClient(TestBed.inject(NativeMultipartHttpBackend)) };
}

/**
 * `btoa` accepts only characters up to 255, so the text is first turned into UTF-8 bytes, one
 * character for each.
 */
const toBase64 = (text: string) => btoa(String.fromCharCode(...new TextEncoder().encode(text)));

test('sends a JSON body and all headers, and returns the answer', async () => {
  const { http, sent } = phone(201, '{"name":"Sørensen"}');
  const headers = new HttpHeaders().append('Tag', 'a').append('Tag', 'b');
  const answer = await firstValueFrom(
    http.post('https://bank.example/x', { town: 'Ærø' }, { headers, params: { q: 'å' }, observe: 'response' }),
  );
  expect(answer).toMatchObject({ status: 201, body: { name: 'Sørensen' } });
  // The plugin sent `Version`: header names are found in any case.
  expect(answer.headers.get('version')).toBe('2');
  // The two `Tag` values arrive as one text, and the content type was derived from the body
  // because the caller set none.
  expect(sent).toEqual([
    {
      method: 'POST',
      url: 'https://bank.example/x?q=%C3%A5',
      headers: { Tag: 'a,b', 'content-type': 'application/json' },
      body: toBase64('{"town":"Ærø"}'),
    },
  ]);
});

test('sends a multipart form with its boundary', async () => {
  const form = await new Response(new URLSearchParams({ note: 'hej' })).formData();
  // Node's own `FormData`, because `Response` doesn't accept that of the simulated document
  vi.stubGlobal('FormData', form.constructor);
  const { http, sent } = phone(200, '');
  // Angular checks against the global `FormData`, so without the stub it would turn the form into
  // JSON. The empty answer is read as `null`.
  expect(await firstValueFrom(http.put('https://bank.example/x', form))).toBeNull();
  const [, boundary] = /^multipart\/form-data; boundary=(.+)$/.exec(sent[0].headers['content-type']) ?? [];
  // The body must open with the boundary that the header announces, or a server could not split
  // the parts.
  expect(atob(sent[0].body)).toMatch(new RegExp(`^--${boundary}[^]+name="note"\\s+hej`));
});

// The error page is passed on as text because it is no JSON. The third row fails despite status
// 200, and keeps the text that could not be parsed.
test.each([
  ['an error status', 422, '{"messageId":"a.b"}', { status: 422, error: { messageId: 'a.b' } }],
  ['an error page', 502, '<html>', { status: 502, error: '<html>' }],
  ['an answer that is no JSON', 200, '<html>', { status: 200, error: { text: '<html>' } }],
  ['no connection', 0, 'offline', { status: 0, error: new Error('offline') }],
])('the request fails after %s', async (_, status, text, failure) => {
  const { http } = phone(status, text);
  await expect(firstValueFrom(http.get('https://bank.example/x'))).rejects.toMatchObject(failure);
});
