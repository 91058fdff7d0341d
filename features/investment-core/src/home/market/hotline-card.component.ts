/*
 * Shows a section card with a translated title and subtitle, and opens the hotline modal through
 * the modals service when the card is clicked. It has no inputs or outputs, so a parent only has
 * to decide whether to place it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { InvestmentModalsService } from '../../shell';
import { SectionCardComponent } from '../../kit';

/** A card that leads to the phone number of the investment hotline. */
@Component({
  selector: 'cx3-investment-hotline-card',
  imports: [SectionCardComponent, TranslatePipe],
  template: `
    <cx3-section-card
      data-testid="hotline"
      [title]="'home.hotline-card.title' | translate"
      [subtitle]="'home.hotline-card.subtitle' | translate"
      [icon]="{ name: 'support' }"
      (click)="open()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HotlineCardComponent {
  private readonly modals = inject(InvestmentModalsService);

  protected open(): void {
    this.modals.showModal('INVESTMENT_HOTLINE');
  }
}
