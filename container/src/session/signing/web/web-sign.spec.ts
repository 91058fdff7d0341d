import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { OpenWindows } from '../../../core';
import { SIGN_BASE_URL } from '../../../core/contract';
import { WebSignComponent } from './web-sign.component';

async function sign() {
  const signWindow = { closed: false, focus: vi.fn(), close: vi.fn(), location: { replace: vi.fn() } };
  const open = vi.fn(() => signWindow);
  const appWindow = Object.assign(new EventTarget(), { document, open });
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideModal({}),
      provideStore(),
      provideTranslateService(),
      { provide: SIGN_BASE_URL, useValue: 'https://sign.example/' },
      { provide: WINDOW_TOKEN, useValue: appWindow },
    ],
  });
  TestBed.inject(OpenWindows);
  const fixture = TestBed.createComponent(WebSignComponent);
  fixture.componentRef.setInput('signId', 'id');
  document.body.append(fixture.nativeElement);
  fixture.autoDetectChanges();
  await fixture.whenStable();
  return { fixture, signWindow, appWindow, open };
}

test('the button keeps the keyboard focus when the signing window is closed, and opens the window again', async () => {
  const { fixture, signWindow, open } = await sign();
  fixture.nativeElement.querySelector('button').focus();
  signWindow.closed = true;
  await vi.waitFor(() => expect(fixture.nativeElement.textContent).toContain('sign-web.title.closed'));
  expect(document.activeElement?.textContent.trim()).toBe('sign-web.retry');
  (document.activeElement as HTMLElement).click();
  expect(open).toHaveBeenCalledTimes(2);
});

test('a reload of the app closes the signing window, because nothing could handle its result', async () => {
  const { signWindow, appWindow } = await sign();
  expect(signWindow.close).not.toHaveBeenCalled();
  appWindow.dispatchEvent(new Event('pagehide'));
  expect(signWindow.close).toHaveBeenCalled();
});
