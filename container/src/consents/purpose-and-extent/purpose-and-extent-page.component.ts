import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationError, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFailed, KitPage, KitPlaceholder } from '@tx-q7700/kit';
import { filter } from 'rxjs';
import { MicroFrontendContainerService } from '../../host';

/** Shown before the app opens if the bank needs answers from the customer. The reminder opens above this page. */
@Component({
  selector: 'tmq-purpose-and-extent-page',
  imports: [KitFailed, KitPage, KitPlaceholder, TranslatePipe],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <kit-page [hideBackButton]="!hasFailed()" defaultBackHref="/tmq">
      @if (hasFailed()) {
        <kit-failed
          size="page"
          [title]="'feature-unavailable.title' | translate"
          [subtitle]="'feature-unavailable.subtitle' | translate"
          (retry)="remind()"
        />
      } @else {
        @for (reminder of reminders(); track reminder) {
          <cx1-mf-purpose-and-extent-escalation />
        } @empty {
          <kit-placeholder shape="text" />
        }
      }
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurposeAndExtentPageComponent {
  private readonly applications = inject(MicroFrontendContainerService);
  protected readonly hasFailed = signal(false);
  /** Contains at most one object. A new object renders the reminder again. */
  protected readonly reminders = signal<readonly object[]>([]);

  constructor() {
    void this.remind();
    // If the customer has tried to continue but is on this page again, the bank still needs the answers, or the app's
    // page could not be loaded. So show the reminder again.
    const router = inject(Router);
    const path = () => router.url.split('?')[0];
    const [ownPath, ownNavigation] = [path(), router.currentNavigation()?.id];
    router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd || event instanceof NavigationError),
        filter(({ id }) => id !== ownNavigation && path() === ownPath),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.remind());
  }

  protected async remind(): Promise<void> {
    this.hasFailed.set(false);
    try {
      await this.applications.onElementInit('cx1-mf-purpose-and-extent-escalation');
      this.reminders.set([{}]);
    } catch {
      this.hasFailed.set(true);
    }
  }
}
