/*
 * Renders a pressable card if the screening it receives has `show` set, and otherwise nothing. The
 * header appears only if `daysRemaining` is known: 3 selects the title with a count, while 1 or
 * less selects the title for today. A click leaves the page through a store action.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { Go } from '../../core/contract';
import type { ContactScreening } from '../contract';

/** Reminds the customer of an offer of advice that he has not answered. */
@Component({
  selector: 'qzi-contact-screening-card',
  imports: [KitCard, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    @let screening = contactScreening();
    @if (screening?.show) {
      @let count = screening!.daysRemaining;
      <kit-card pressable data-testid="contact-screening" (click)="navigateToContactScreening()">
        @if (count !== undefined) {
          <kit-section-header
            slot="header"
            themeColor="warning"
            [subtitle]="
              (count > 1
                ? 'qz-investment.contact-screening-card.title'
                : 'qz-investment.contact-screening-card.title-today'
              ) | translate: { count }
            "
          />
        }
        <kit-item disclosure="arrow-more">{{ 'qz-investment.contact-screening-card.text' | translate }}</kit-item>
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactScreeningCardComponent {
  private readonly location = inject(Location);
  private readonly store = inject(Store);

  /**
   * Undefined until the parent passes a value, and the card stays hidden until then.
   */
  readonly contactScreening = input<ContactScreening>();

  /**
   * The address is relative, so the action gets the current `Location` to work out the target from
   * it.
   */
  navigateToContactScreening(): void {
    this.store.dispatch(Go.withRelativeUrl('../trusted-investment/contact', this.location));
  }
}
