/*
 * Shows a promotion as a card that is one large link, opened in a new tab. The texts come straight
 * from the config, but the link and the picture first go through computed values that check or
 * encode them. Both give null when there is nothing to use, and Angular then leaves out the
 * attribute or style.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitCard } from '@tx-q7700/kit';
import type { LivingSitePromotionCard } from '../base/contract';

/** An advertisement of the bank with a link that leaves the app. */
@Component({
  selector: 'qzl-promotion-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard],
  template: `
    @if (config(); as config) {
      <a target="_blank" rel="noopener" data-testid="promotion" [attr.href]="address()">
        <kit-card hasPadding themeColor="dark" [style.background-image]="picture()">
          <p class="kit-bold kit-text-n">{{ config.title }}</p>
          <p class="kit-text-lg" role="doc-subtitle">{{ config.content }}</p>
          <div slot="footer">
            <span class="kit-button level-2 sm">{{ config.redirectText }}</span>
          </div>
        </kit-card>
      </a>
    }
  `,
  styles: `
    :host:empty {
      display: none;
    }
    a {
      display: block;
      color: inherit;
      text-decoration: none;
    }
    kit-card {
      background-position: center;
      background-size: cover;
    }
    [slot='footer'] {
      display: flex;
      justify-content: flex-end;
      padding: 0 0 var(--kit-inset);
      border: 0;
    }
  `,
})
export class PromotionCardComponent {
  /**
   * Without a config the template renders no element, and the :host:empty style hides the host, so
   * it takes no space.
   */
  readonly config = input<LivingSitePromotionCard>();

  /**
   * Accepts only links that start with https:, in upper or lower case. For anything else the card
   * stays visible, but without a href it leads nowhere.
   */
  protected readonly address = computed(() => {
    const address = this.config()?.redirectLink ?? '';
    return /^https:/i.test(address) ? address : null;
  });
  /** The picture is darkened, so that the texts stay readable. */
  protected readonly picture = computed(() => {
    // Quotes, backslashes and whitespace could end or break the quoted url("...") below, so they
    // are encoded: "a b.jpg" becomes "a%20b.jpg".
    const image = this.config()?.backgroundImage?.replace(/["\\\s]/g, encodeURIComponent);
    return image ? `linear-gradient(rgb(0 0 0 / 50%), rgb(0 0 0 / 50%)), url("${image}")` : null;
  });
}
