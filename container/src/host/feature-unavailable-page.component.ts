/*
 * Offers a retry in place of a page that failed to load. The browser's address is taken as that of
 * the wanted page, while the router's own URL tells whether this page is still the one shown.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFailed, KitPage } from '@tx-q7700/kit';
import { NewReleaseService } from '../core';

/** Shown instead of a page that could not be loaded. */
@Component({
  selector: 'tmq-feature-unavailable-page',
  imports: [KitFailed, KitPage, TranslatePipe],
  template: `
    <kit-page defaultBackHref="/">
      <kit-failed
        size="page"
        [title]="'feature-unavailable.title' | translate"
        [subtitle]="'feature-unavailable.subtitle' | translate"
        [busy]="isBusy()"
        (retry)="retry()"
      />
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeatureUnavailablePageComponent {
  private readonly location = inject(Location);
  private readonly releases = inject(NewReleaseService);
  private readonly router = inject(Router);
  private readonly ownUrl = this.router.url;
  protected readonly isBusy = signal(false);

  constructor() {
    this.prepareReload();
  }

  protected async retry(): Promise<void> {
    this.isBusy.set(true);
    // Replaces the history entry, so repeated attempts don't pile up behind the "back" button.
    await this.router.navigateByUrl(this.location.path(), { replaceUrl: true });
    this.isBusy.set(false);
    // The same URL means that the attempt ended here again. The constructor may not run a second
    // time, so the history entry is prepared anew.
    if (this.router.url === this.ownUrl) this.prepareReload();
  }

  private prepareReload(): void {
    // Makes the browser's "reload" and "back" open the original page.
    const state = { ...(this.location.getState() as object), ɵrouterUrl: undefined };
    // Passing `true` keeps the fragment of the address, and the rest of the state is kept as well.
    this.location.replaceState(this.location.path(true), '', state);
    void this.releases.load();
  }
}
