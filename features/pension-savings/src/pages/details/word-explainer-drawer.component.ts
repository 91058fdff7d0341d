/*
 * Renders explanations of terms as translated headings and paragraphs, with one link among them.
 * The link carries a real `href`, so the browser treats it as a normal link, for example in its
 * context menu. A click takes another path: `openProfiles` hands the same address to the linking
 * service, which is asked for a new window.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';

/** Explains the terms on the details page of a scheme. */
@Component({
  selector: 'word-explainer-drawer',
  imports: [TranslatePipe],
  styles: `
    h2 {
      margin: 0 0 var(--kit-space-xs);
      font-size: var(--kit-font-size-md);
    }

    p {
      margin: 0 0 var(--kit-space-s);
    }
  `,
  template: `
    <h2>{{ 'word-explainer.investment-profile-title' | translate }}</h2>
    <p>
      {{ 'word-explainer.investment-profile-description-top' | translate }}
      <a
        class="kit-link"
        target="_blank"
        rel="noopener"
        [href]="address"
        (click)="$event.preventDefault(); openProfiles()"
        >{{ 'word-explainer.investment-profile-description-top-here' | translate }}</a
      >
    </p>
    <p>{{ 'word-explainer.investment-profile-description-middle' | translate }}</p>
    <p>{{ 'word-explainer.investment-profile-description-bottom' | translate }}</p>
    <h2>{{ 'word-explainer.beneficiary-title' | translate }}</h2>
    <p>{{ 'word-explainer.beneficiary-description' | translate }}</p>
    <h2>{{ 'word-explainer.contact-advisor-title' | translate }}</h2>
    <p>{{ 'word-explainer.contact-advisor-description' | translate }}</p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WordExplainerDrawerComponent {
  private readonly links = inject(LinkingService);
  /** The pension partner's page about its investment profiles. */
  protected readonly address = 'https://www.quillmar.example/investeringsprofiler';

  /**
   * The template cancels the browser's own navigation before it calls this. Without that step, a
   * click would follow the `href` as well and the address would be opened twice.
   */
  protected openProfiles(): void {
    void this.links.open(this.address, LinkType.HttpNewWindow);
  }
}
