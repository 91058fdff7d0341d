/*
 * Lists card benefits and opens the address of the one that is clicked. The input may also be null
 * or undefined, for instance before the parent has data, and then not even the heading is
 * rendered. Rows are tracked by position, so the benefits need no unique key.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import type { CardBenefit } from '../../../data/contract';

/** Shows the benefits of a card, such as insurance. Empty if the card has none. */
@Component({
  selector: 'tmq-bancassurance',
  imports: [KitCard, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    @if (cardBenefits()?.length) {
      <kit-section-header [title]="'card-details.bancassurance.title' | translate" />
      <kit-card>
        @for (benefit of cardBenefits(); track $index) {
          <kit-item selectable disclosure="link" (click)="goToCardBenefitLink(benefit.url)">
            <h3>{{ benefit.name }}</h3>
          </kit-item>
        }
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BancassuranceComponent {
  readonly cardBenefits = input<readonly CardBenefit[] | null>();

  private readonly linking = inject(LinkingService);

  protected goToCardBenefitLink(url: string): void {
    void this.linking.open(url);
  }
}
