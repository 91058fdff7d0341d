/*
 * Shows the schemes of one payout age as cards under a heading that names the age. Age and list
 * come from the parent and aren't compared here, so the parent must pass the schemes that belong
 * to the age. A scheme with details gets an arrow and leads to its details page on a click; for
 * the others the click does nothing. A scheme without a provider name gets a general title.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem } from '@tx-q7700/kit';
import type { SavingsItem } from '../../data';

/** The schemes that can be paid out from a certain age. */
@Component({
  selector: 'pensions-by-payout-age',
  imports: [AmountPipe, KitCard, KitItem, TranslatePipe],
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-xs);
    }

    h3,
    h4 {
      margin: 0;
      font-size: var(--kit-font-size-n);
    }
  `,
  template: `
    <h3>
      {{ 'pension-age.from' | translate }}
      <span class="kit-bold">{{ 'pension-age.years' | translate: { payoutAge: payoutAge() } }}</span>
    </h3>
    @for (item of items(); track item.id) {
      <kit-card>
        <kit-item
          [selectable]="item.hasDetails"
          [disclosure]="item.hasDetails ? 'arrow-more' : undefined"
          (click)="item.hasDetails && navigateToDetails(item.id)"
        >
          <h4>{{ item.providerName || ('pension-savings.title' | translate) }}</h4>
          <p>{{ item.pensionCoverageTypes?.join(', ') }}</p>
          @if (item.savedAmount; as savedAmount) {
            <div slot="end">
              <span class="kit-amount">{{ savedAmount | amount: { digitsInfo: '1.0-0' } }}</span>
              <p>{{ 'pension-age.current-amount' | translate }}</p>
            </div>
          }
        </kit-item>
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionsByPayoutAgeComponent {
  private readonly router = inject(Router);
  /**
   * Used for the heading alone.
   */
  readonly payoutAge = input.required<number>();
  /**
   * The list is tracked by `id`, so the ids must be unique within it.
   */
  readonly items = input.required<readonly SavingsItem[]>();

  protected navigateToDetails(id: string): void {
    // The leading slash makes the path absolute. `void` marks the returned promise as deliberately
    // not awaited.
    void this.router.navigate(['/details', id]);
  }
}
