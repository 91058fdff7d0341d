import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';

/** Explains how the two returns are calculated. */
@Component({
  selector: 'cx3-return-calculation-info',
  imports: [KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'investment.calculation-info-drawer.title' | translate }}</kit-title>
    <section>
      <h2>{{ 'investment.calculation-info-drawer.since-purchase.heading' | translate }}</h2>
      <p>{{ 'investment.calculation-info-drawer.since-purchase.paragraph' | translate }}</p>
    </section>
    <section>
      <h2>{{ 'investment.calculation-info-drawer.this-year.heading' | translate }}</h2>
      <p>{{ 'investment.calculation-info-drawer.this-year.paragraph1' | translate }}</p>
      <p>{{ 'investment.calculation-info-drawer.this-year.paragraph2' | translate }}</p>
    </section>
  `,
  styles: `
    section {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnCalculationInfoComponent {}
