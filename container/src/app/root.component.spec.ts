/*
 * Renders the root component with fixed version data and checks that the version stays hidden
 * until the footer is tapped four times.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideStore } from '@ngrx/store';
import { ScreenOrientationService } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { expect, test } from 'vitest';
import { APP_VERSION, ENVIRONMENT } from '../core/contract';
import { RootComponent } from './root.component';

/** Taps four times. An iPhone sends a separate click for each tap. */
function tap(footer: Element) {
  // Each tap sends its touch events before its click, so the footer gets twelve events in all.
  // Every click has `detail: 1`, so the taps can't be counted from a single event.
  for (let i = 0; i < 4; i++)
    for (const event of [new Event('touchstart'), new Event('touchend'), new MouseEvent('click', { detail: 1 })])
      footer.dispatchEvent(event);
}

test("four taps at the bottom of the page show the app's version", async () => {
  const build = { number: '7', branch: 'main', url: 'https://build.example/7', date: '2026-12-23T12:00:00Z' };
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideRouter([]),
      provideStore({ appState: () => ({ initialized: true }) }),
      { provide: ScreenOrientationService, useValue: {} },
      { provide: APP_VERSION, useValue: { app: '1.2.3', uiKit: '4.5', sdk: '39.5', build } },
      { provide: ENVIRONMENT, useValue: { showVersionInfo: false, showVersionInfoBuildUrl: false } },
    ],
  });
  const fixture = TestBed.createComponent(RootComponent);
  const footer: Element = fixture.nativeElement.querySelector('footer');
  // Waits until Angular has updated the page, as the text would otherwise be the one from before
  // the taps.
  const text = async () => {
    await fixture.whenStable();
    return footer.textContent;
  };
  expect(await text()).toBe('');
  tap(footer);
  expect(await text()).toContain('TMQ 1.2.3');
  // The build has an address, but `showVersionInfoBuildUrl` is false, so no link may appear.
  expect(footer.querySelector('a')).toBeNull();
});
