/*
 * Renders a static text: a title, a paragraph and a disclaimer with a list, all looked up as
 * translation keys. It has no inputs and no outputs, so whoever opens it gets nothing back.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import { RenderTelemetryDirective } from '@tx-q7700/mortgage';

/** Explains how the partner estimates the value of a property. */
@Component({
  selector: 'app-real-property-value-description',
  imports: [KitTitle, RenderTelemetryDirective, TranslatePipe],
  template: `
    <div class="kit-stack" appRendered="real-property-value-description">
      <kit-title>{{ 'brolanta-mortgage-calculation.real-property-value.description.title' | translate }}</kit-title>
      <p>{{ 'brolanta-mortgage-calculation.real-property-value.description.text' | translate }}</p>
      <section>
        <h2>{{ 'brolanta-mortgage-calculation.real-property-value.description.disclaimer-header' | translate }}</h2>
        <p>{{ 'brolanta-mortgage-calculation.real-property-value.description.disclaimer-text' | translate }}</p>
        <ul class="kit-list">
          @for (bullet of bullets; track bullet) {
            <li>{{ bullet | translate }}</li>
          }
        </ul>
      </section>
    </div>
  `,
  styles: `
    section {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RealPropertyValueDescriptionComponent {
  /**
   * These are translation keys, not texts; the template sends each one through the translate pipe.
   * The loop tracks by the key itself, so the keys must stay unique. Another bullet needs an entry
   * here as well as a translation for its key.
   */
  protected readonly bullets = [
    'brolanta-mortgage-calculation.real-property-value.description.disclaimer-bullet-1',
    'brolanta-mortgage-calculation.real-property-value.description.disclaimer-bullet-2',
    'brolanta-mortgage-calculation.real-property-value.description.disclaimer-bullet-3',
    'brolanta-mortgage-calculation.real-property-value.description.disclaimer-bullet-4',
    'brolanta-mortgage-calculation.real-property-value.description.disclaimer-bullet-5',
  ];
}
