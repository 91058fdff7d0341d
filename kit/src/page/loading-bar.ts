import { DOCUMENT, inject, Injectable, NgZone } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, NavigationStart, Router } from '@angular/router';
import { wording } from './wording';

/** The bar is shown only if loading takes longer. */
const DELAY_MS = 300;

/**
 * Shows a progress bar at the top while a page or dialog is loading, so that the customer knows that his press worked.
 */
@Injectable({ providedIn: 'root' })
export class LoadingBar {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly text = wording('Henter', 'Loading');
  private readonly zone = inject(NgZone);

  /** Shows the bar until the returned function is called. */
  show(): () => void {
    let bar: HTMLElement | undefined;
    const appear = () => {
      bar = Object.assign(this.document.createElement('div'), { className: 'kit-loading-bar', ariaLabel: this.text });
      bar.role = 'progressbar';
      this.document.body.append(bar);
    };
    const timer = this.zone.runOutsideAngular(() => setTimeout(appear, DELAY_MS));
    return () => {
      clearTimeout(timer);
      bar?.remove();
    };
  }

  /**
   * Shows the bar while the router opens a page. Skips the first navigation, because a starting application shows its
   * own loading state.
   */
  followNavigations(): void {
    let hide = () => {};
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart && this.router.navigated) {
        hide();
        hide = this.show();
      } else if (
        event instanceof NavigationEnd ||
        event instanceof NavigationCancel ||
        event instanceof NavigationError
      ) {
        hide();
      }
    });
  }
}
