/*
 * Shows explanatory texts with the list of health declarations between them. The list comes from
 * the pension answer in the store, the same one the rest of the feature uses, and the page
 * switches between links, an error with a retry, and a placeholder. Opening the page reports a
 * tracking event but requests no data; only a retry does, so the page relies on the list being
 * requested elsewhere.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import { KitFailed, KitIcon, KitPage, KitPlaceholder } from '@tx-q7700/kit';
import { PensionSavingsActions, selectPensionSavings, selectPensionSavingsError } from '../data';
import { PensionTrackingService } from '../shared/pension-tracking.service';

/** Explains the health declarations of one bank, and links to them. */
@Component({
  selector: 'orvl-health-declarations',
  imports: [KitFailed, KitIcon, KitPage, KitPlaceholder, TranslatePipe],
  styles: `
    h2 {
      margin: 0;
      font-size: var(--kit-font-size-md);
    }

    p {
      margin: 0;
    }

    ul {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-s);
      margin: 0;
      padding: 0;
      list-style: none;
    }
  `,
  template: `
    <kit-page [title]="'health-declarations.orvl.title' | translate">
      <p>{{ 'health-declarations.orvl.description' | translate }}</p>
      <h2>{{ 'health-declarations.orvl.two-different-health-declarations' | translate }}</h2>
      <p>{{ 'health-declarations.orvl.pre-links' | translate }}</p>
      @if (pensionSavings(); as answer) {
        <ul>
          @for (declaration of answer.healthDeclarations; track $index) {
            <li>
              <a
                class="kit-link"
                target="_blank"
                rel="noopener"
                [href]="declaration.url"
                (click)="$event.preventDefault(); openLinkInWebView(declaration.url)"
              >
                {{ declaration.linkText || declaration.url }}
                <kit-icon name="external-link" size="xs" />
              </a>
            </li>
          }
        </ul>
      } @else if (hasFailed()) {
        <kit-failed [what]="'health-declarations.orvl.what' | translate" (retry)="load()" />
      } @else {
        <kit-placeholder shape="rows" />
      }
      <p>{{ 'health-declarations.orvl.post-links' | translate }}</p>
      <h2>{{ 'health-declarations.orvl.about-health-declaration-header' | translate }}</h2>
      <div class="kit-stack" [innerHTML]="'health-declarations.orvl.what-is-health-declaration' | translate"></div>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrvlHealthDeclarationsComponent {
  private readonly links = inject(LinkingService);
  private readonly store = inject(Store);
  /**
   * The template checks this before the error. The reducer keeps the old answer when a later
   * request fails, so links already shown stay in place.
   */
  protected readonly pensionSavings = this.store.selectSignal(selectPensionSavings);
  /**
   * Matters only while there is no answer.
   */
  protected readonly hasFailed = this.store.selectSignal(selectPensionSavingsError);

  /**
   * Runs once per instance, so each time the page is created counts as one opening.
   */
  constructor() {
    inject(PensionTrackingService).trackUserAction({
      type: 'prg_pension_savings_user_opened_orvl_health_declarations',
    });
  }

  /**
   * The request clears the error flag in the store. The error message thus gives way to the
   * placeholder until an answer or the next failure arrives.
   */
  protected load(): void {
    this.store.dispatch(PensionSavingsActions.pensionSavingsRequest());
  }

  /**
   * Replaces the navigation that the template prevents. The `href` stays on the link, so the
   * browser still treats it as a real one, for example when its address is copied.
   */
  protected openLinkInWebView(url: string): void {
    void this.links.open(url, LinkType.HttpNewWindow);
  }
}
