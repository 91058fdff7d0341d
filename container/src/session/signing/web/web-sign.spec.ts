import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { SIGN_BASE_URL } from '../../../core/contract';
import { WebSignComponent } from './web-sign.component';

test('the keyboard stays where it is when the signing window closes, and opens it again', async () => {
  const signWindow = { closed: false, focus: vi.fn(), close: vi.fn() };
  const open = vi.fn(() => signWindow);
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideModal({}),
      provideStore(),
      provideTranslateService(),
      { provide: SIGN_BASE_URL, useValue: 'https://sign.example/' },
      { provide: WINDOW_TOKEN, useValue: { document, open } },
    ],
  });
  const fixture = TestBed.createComponent(WebSignComponent);
  fixture.componentRef.setInput('signId', 'id');
  document.body.append(fixture.nativeElement);
  fixture.autoDetectChanges();
  await fixture.whenStable();

  fixture.nativeElement.querySelector('button').focus();
  signWindow.closed = true;
  await vi.waitFor(() => expect(fixture.nativeElement.textContent).toContain('sign-web.title.closed'));
  expect(document.activeElement?.textContent.trim()).toBe('sign-web.retry');
  (document.activeElement as HTMLElement).click();
  expect(open).toHaveBeenCalledTimes(2);
});
