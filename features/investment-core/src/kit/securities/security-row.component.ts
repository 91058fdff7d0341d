import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, effect, ErrorHandler, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, FormatNumberPipe, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitIcon, KitItem } from '@tx-q7700/kit';
import type { AccountIdentifier } from '../../contract';
import { FadeAnimationDirective } from '../../shell';
import { InvestmentReturnComponent } from '../investment-return.component';
import { AmountPresets } from './amount-presets';
import { rowValuesOf } from './row-values';
import type { RowSecurity } from './security';

/** A security that the customer owns. With `extended`, the row includes its returns. */
@Component({
  selector: 'cx3-security-row',
  imports: [
    AmountPipe,
    FadeAnimationDirective,
    FormatNumberPipe,
    InvestmentReturnComponent,
    KitIcon,
    KitItem,
    NgTemplateOutlet,
    TimeOrDatePipe,
    TranslatePipe,
  ],
  templateUrl: './security-row.component.html',
  styleUrl: './security-row.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityRowComponent {
  readonly security = input.required<RowSecurity>();
  readonly extended = input(false);
  /** The custody account that the row belongs to. */
  readonly context = input<AccountIdentifier | null>();

  protected readonly presets = AmountPresets;
  protected readonly values = computed(() => rowValuesOf(this.security(), this.context()));

  constructor() {
    const errors = inject(ErrorHandler);
    effect(() => {
      // Only reports the missing value, so that the other values and rows stay visible.
      if (this.values().returnSinceBought === undefined)
        errors.handleError(
          new Error(`Unable to acquire "returnSinceBought" from security with id: ${this.security().id}`),
        );
    });
  }
}
