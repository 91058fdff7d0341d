import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { LivingSitePromotionCard } from '../base/contract';

@Component({
  selector: 'qzl-promotion-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class PromotionCardComponent {
  readonly config = input<LivingSitePromotionCard>();
}
