/*
 * Shows a finished outcome with three texts from the parent, and leads back to the living site
 * when the customer finishes.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular';
import { KitOutcome } from '@tx-q7700/kit';
import { LivingRouterService } from '../base/living-router.service';

/** Receipt that replaces the options after the customer has made an agreement. */
@Component({
  selector: 'qzl-agreement-approved',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitOutcome],
  host: { '[attr.title]': 'null' },
  template: `
    <kit-outcome
      outcome="done"
      [title]="title()"
      [happened]="happened()"
      [subtitle]="subtitle()"
      (finish)="goToOverview()"
    />
  `,
})
export class AgreementApprovedComponent {
  private readonly navigation = inject(NavController);
  private readonly router = inject(LivingRouterService);

  /**
   * As `title` is also a native attribute, the host binding removes it; otherwise the browser
   * could show it as a tooltip.
   */
  readonly title = input('');
  readonly happened = input('');
  readonly subtitle = input('');

  protected goToOverview(): void {
    // Must come before the navigation: Ionic uses the direction for the next page change.
    this.navigation.setDirection('back');
    void this.router.navigateToLivingSite();
  }
}
