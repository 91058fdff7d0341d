/*
 * Lists the beneficiaries by name and, if there is a link, adds a row that leads to more about
 * them. A click on the link is stopped and handed to the linking service, which opens the address
 * in place of the browser. The `href` is still set, so that the element remains a real link.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitIcon, KitItem } from '@tx-q7700/kit';
import type { Link } from '../../data';
import { SectionWithCardComponent } from './section-with-card.component';

/** The people who get the money when the customer dies. */
@Component({
  selector: 'beneficiary',
  imports: [KitAvatar, KitIcon, KitItem, SectionWithCardComponent, TranslatePipe],
  template: `
    <section-with-card
      [title]="'pension-savings.details.beneficiary.beneficiary' | translate"
      [subtitle]="'pension-savings.details.beneficiary.who-gets-your-pension' | translate"
    >
      @for (beneficiary of beneficiaries(); track $index) {
        <kit-item>
          <kit-avatar slot="start"><kit-icon name="person" /></kit-avatar>
          {{ beneficiary.name }}
        </kit-item>
      }
      @if (linkToBeneficiary(); as link) {
        <kit-item>
          <a
            class="kit-link"
            target="_blank"
            rel="noopener"
            [href]="link.url"
            (click)="$event.preventDefault(); open(link.url)"
          >
            {{ link.linkText || link.url }} <kit-icon name="external-link" size="xs" />
          </a>
        </kit-item>
      }
    </section-with-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BeneficiaryComponent {
  private readonly links = inject(LinkingService);
  /**
   * While this is undefined, no rows are shown. Rows are tracked by index, so two people may have
   * the same name.
   */
  readonly beneficiaries = input<readonly { name: string }[]>();
  /**
   * Without a link its row is left out. If the link has no text, its address is shown.
   */
  readonly linkToBeneficiary = input<Link>();

  protected open(url: string): void {
    void this.links.open(url, LinkType.HttpNewWindow);
  }
}
