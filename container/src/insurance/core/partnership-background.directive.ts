/*
 * Turns the partner's banner and an optional shading into CSS background styles on the host
 * element.
 */
import { computed, Directive, inject, input } from '@angular/core';
import { INSURANCE_PARTNER } from './partners';

/**
 * Shows the partner's banner as the background of an element: `[banInsurancePartnershipBackground]="{ shading: 0.4 }"`.
 */
@Directive({
  selector: '[banInsurancePartnershipBackground]',
  host: {
    '[style.background-position]': "'center top'",
    '[style.background-repeat]': "'no-repeat'",
    '[style.background-size]': "'cover'",
    '[style.background-image]': 'image()',
  },
})
export class PartnershipBackgroundDirective {
  private readonly banner = inject(INSURANCE_PARTNER)?.banner;

  readonly config = input<{ readonly shading?: number } | ''>('', { alias: 'banInsurancePartnershipBackground' });

  protected readonly image = computed(() => {
    // With `null`, Angular sets no background image.
    if (!this.banner) return null;
    // The attribute without a value gives '', which counts as no shading.
    const { shading = 0 } = this.config() || {};
    const tint = `rgba(0, 0, 0, ${shading})`;
    // The gradient comes first because CSS paints the first layer on top.
    return `${shading > 0 ? `linear-gradient(${tint}, ${tint}), ` : ''}url("${this.banner}")`;
  });
}
