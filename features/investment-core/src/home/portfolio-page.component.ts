/*
 * Renders a page with a translated title and no further content; it takes no inputs and holds no
 * state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'cx3-portfolio-page',
  imports: [KitPage, TranslatePipe],
  template: `<kit-page [title]="'investment.portfolio.title' | translate" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PortfolioPageComponent {}
