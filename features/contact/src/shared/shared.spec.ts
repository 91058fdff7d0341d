/*
 * Tests the shared avatar, the infinite scrolling and the conversion of HTML to text. The
 * components run with the testing providers of the kit and the SDK, while the pipe is created
 * directly. The scrolling test replaces the browser's observer by a stub whose callback it calls
 * itself, so it needs no layout.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AdvisorAvatarComponent } from './advisor-avatar.component';
import { InfiniteScrollComponent } from './infinite-scroll.component';
import { StripHtmlPipe } from './strip-html.pipe';

beforeEach(() => TestBed.configureTestingModule({ providers: [provideKitTesting(), provideSdkTesting()] }));
afterEach(() => vi.unstubAllGlobals());

const person = { isOrganization: false };
// An organisation keeps its logo even if it has a picture. A person without a usable picture gets
// the first letter of the name in upper case, so `support` becomes `S`.
test.each([
  ['an organisation', { name: 'Bank', imageUrl: 'a.jpg' }, 'logo'],
  ['a picture', { ...person, name: 'Signe', imageUrl: 'a.jpg' }, 'a.jpg'],
  ['an empty address', { ...person, name: 'support', imageUrl: ' about:blank ' }, 'S'],
  ['an empty name', { ...person, name: '' }, 'logo'],
  ['a customer without a name', { ...person, name: undefined, isCustomer: true }, 'assets/images/camera-logo.jpg'],
])('the avatar of %s', async (_, inputs, shown) => {
  const fixture = TestBed.createComponent(AdvisorAvatarComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const avatar = fixture.nativeElement as HTMLElement;
  const picture = avatar.querySelector('img')?.getAttribute('src');
  // Reduces the avatar to one string: the address of its picture, else `logo` if it has an icon,
  // else its text.
  expect(picture ?? (avatar.querySelector('kit-icon') ? 'logo' : avatar.textContent.trim())).toBe(shown);
});

@Component({
  imports: [InfiniteScrollComponent],
  template: `<contact-infinite-scroll [loading]="loading()" (scrolled)="scrolled()" />`,
})
class Page {
  readonly loading = signal(false);
  readonly scrolled = vi.fn();
}

test('emits when the end of a list becomes visible, unless more items are being loaded', async () => {
  // Filled by the stub's constructor when the component renders, so it can be called only after
  // the first `whenStable`.
  let report!: (entries: { isIntersecting: boolean }[]) => void;
  const disconnect = vi.fn();
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      disconnect = disconnect;
      constructor(callback: typeof report) {
        report = callback;
      }
      observe() {}
    },
  );
  const fixture = TestBed.createComponent(Page);
  await fixture.whenStable();
  const { loading, scrolled } = fixture.componentInstance;
  report([{ isIntersecting: false }]);
  expect(scrolled).not.toHaveBeenCalled();
  report([{ isIntersecting: true }]);
  expect(scrolled).toHaveBeenCalledOnce();
  loading.set(true);
  // Without this wait, the new value would not have reached the input of the child yet.
  await fixture.whenStable();
  report([{ isIntersecting: true }]);
  expect(scrolled).toHaveBeenCalledOnce();
  fixture.destroy();
  expect(disconnect).toHaveBeenCalled();
});

// The first row needs a space added at the end of a paragraph, or the words would run together. In
// the third row no letter follows `<`, so the text counts as plain and stays untouched.
test.each([
  ['<p>One</p><p>two</p>', 'One two'],
  ['<b>One</b>, two &amp; three', 'One, two & three'],
  ['1 < 2 & 3 > 2', '1 < 2 & 3 > 2'],
  [undefined, ''],
])('converts "%s" to plain text in one line', (markup, text) => {
  expect(new StripHtmlPipe().transform(markup)).toBe(text);
});
