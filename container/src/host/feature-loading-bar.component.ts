/*
 * Shows a thin bar at the top of the window while a navigation is slow. `showLoadingBar` waits for
 * a short time, then creates the component outside any page and hangs it on the body, and the end
 * of the navigation removes it. It must be called in an injection context.
 */
import {
  ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  createComponent,
  DOCUMENT,
  EnvironmentInjector,
  inject,
} from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, Observable, switchMap, takeUntil, timer } from 'rxjs';

/** Lies over the page that the customer is about to leave. */
@Component({
  selector: 'tmq-feature-loading-bar',
  imports: [TranslatePipe],
  template: `<div role="progressbar" [attr.aria-label]="'feature-loading' | translate"></div>`,
  styles: `
    :host {
      inset: env(safe-area-inset-top) 0 auto;
      position: fixed;
      z-index: 1000;
      height: 4px;
      overflow: hidden;
      background: var(--kit-primary-soft-shade);
    }
    div {
      height: 100%;
      width: 40%;
      background: var(--kit-primary);
      animation: pass 1.6s ease-in-out infinite;
    }
    @keyframes pass {
      from {
        translate: -100%;
      }
      to {
        translate: 250%;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeatureLoadingBarComponent {}

/** Nobody needs a bar for less. */
const DELAY_MS = 300;

/** Shows that something happens while the current navigation takes its time. */
export function showLoadingBar(): void {
  const app = inject(ApplicationRef);
  const environmentInjector = inject(EnvironmentInjector);
  const { body } = inject(DOCUMENT);
  const router = inject(Router);
  if (!router.navigated) return; // the app itself is still starting, and says so

  // A cancelled or failed navigation has no `NavigationEnd`, so without the other two events the
  // bar would stay.
  const isOver = router.events.pipe(
    filter(
      (event) =>
        event instanceof NavigationEnd || event instanceof NavigationCancel || event instanceof NavigationError,
    ),
  );
  // Subscribing creates the bar and unsubscribing destroys it. It never completes by itself.
  const bar = new Observable<never>(() => {
    const component = createComponent(FeatureLoadingBarComponent, { environmentInjector });
    // Without this, change detection wouldn't reach the component and its label would stay unset.
    app.attachView(component.hostView);
    body.append(component.location.nativeElement as HTMLElement);
    return () => component.destroy();
  });
  // A navigation of 200 ms shows no bar, and one of 900 ms shows it for about 600. `takeUntil`
  // comes last so that it ends the inner `bar` too.
  timer(DELAY_MS)
    .pipe(
      switchMap(() => bar),
      takeUntil(isOver),
    )
    .subscribe();
}
