/*
 * Exercises the test helpers through a small page that posts a note and shows the answer or the
 * error status. Before each test the module gets the testing providers and a stubbed PDF viewer
 * API, and then the fake gateway is taken from it. A test first sets an answer or holds the
 * request, then saves, and reads the result from the page or its signal.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { beforeEach, expect, it, vi } from 'vitest';
import { ApiAcquisitionService, PDF_VIEWER_API } from '../apis';
import { PdfViewerService } from '../device';
import { HttpHeaderService, ParameterizedBffClient } from '../http';
import { FakeGateway, provideApi, provideSdkTesting } from './index';

@Component({ template: '{{ shown() }}', changeDetection: ChangeDetectionStrategy.OnPush })
class Page {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');
  readonly shown = signal('');

  save(id: string) {
    const options = { pathParams: { id }, params: { draft: true }, headers: this.headers };
    return this.gateway.post<string>('/cvx/notes/{id}', { text: 'Hej' }, options).subscribe({
      next: (answer) => this.shown.set(answer),
      // The status is a number at run time. The template renders it as text, so the tests compare
      // it with strings such as '404'.
      error: ({ status }) => this.shown.set(status),
    });
  }
}

/**
 * The key has the method and the filled-in path without its leading slash. The slash inside the id
 * a/b stays as it is.
 */
const SAVE = 'POST cvx/notes/a/b';
let gateway: FakeGateway;

beforeEach(() => {
  const showPdf = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideKitTesting(), provideSdkTesting(), provideApi(PDF_VIEWER_API, { showPdf })],
  });
  gateway = TestBed.inject(FakeGateway);
});

it('returns the answers of the test, and 404 for all other requests', async () => {
  const fixture = TestBed.createComponent(Page);
  const shown = async () => {
    fixture.componentInstance.save('a/b');
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).textContent;
  };
  expect(await shown()).toBe('404');
  gateway.answers[SAVE] = 'saved';
  expect(await shown()).toBe('saved');
  // The body of a Response can be read only once, so two saves in a row check that one stored
  // answer can serve repeated requests.
  gateway.answers[SAVE] = new Response('{}', { status: 409 });
  expect([await shown(), await shown()]).toEqual(['409', '409']);
  // The first save is recorded too, although it got a 404. The query value true has become the
  // text 'true'.
  expect(gateway.requests[0]).toEqual({
    request: SAVE,
    query: { draft: 'true' },
    headers: { Accept: ['application/vnd.corvelle-v1.0+json'], 'content-type': ['application/json'] },
    body: { text: 'Hej' },
  });
});

it('can delay an answer until the test releases it', async () => {
  const fixture = TestBed.createComponent(Page);
  const release = gateway.hold(SAVE);
  fixture.componentInstance.save('a/b');
  await fixture.whenStable();
  // No whenStable follows, so awaiting the release must be enough for the answer to reach the
  // rendered page.
  await release('late');
  expect((fixture.nativeElement as HTMLElement).textContent).toBe('late');

  // A release after the caller has unsubscribed must still resolve, and the signal must keep its
  // earlier value.
  const releaseCancelled = gateway.hold(SAVE);
  fixture.componentInstance.save('a/b').unsubscribe();
  await releaseCancelled('never seen');
  expect(fixture.componentInstance.shown()).toBe('late');
});

it('provides the APIs that the test defines', async () => {
  const viewer = await TestBed.inject(ApiAcquisitionService).getApi(PDF_VIEWER_API);
  await TestBed.inject(PdfViewerService).showPdf('Aftale', 'JVBERi0=');
  expect(viewer.showPdf).toHaveBeenCalledWith('Aftale', 'JVBERi0=');
});
