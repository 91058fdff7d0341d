import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard } from '@tx-q7700/kit';

/** Explains how the customer can retire before he gets his state pension. */
@Component({
  selector: 'retire-early',
  imports: [KitCard, TranslatePipe],
  styleUrl: './texts.css',
  template: `
    <kit-card hasPadding>
      <h2>{{ 'pension-age.retire-early.title' | translate }}</h2>
      <p>{{ 'pension-age.retire-early.subtitle-1' | translate }}</p>
      <p>{{ 'pension-age.retire-early.subtitle-2' | translate }}</p>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RetireEarlyComponent {}
