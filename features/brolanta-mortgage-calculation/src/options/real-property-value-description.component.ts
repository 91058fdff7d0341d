import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import { RenderTelemetryDirective } from '@tx-q7700/mortgage';

const TEXTS = 'brolanta-mortgage-calculation.real-property-value.description';

/** How the partner comes to its value of a property. */
@Component({
  selector: 'app-real-property-value-description',
  imports: [KitTitle, RenderTelemetryDirective, TranslatePipe],
  template: `
    <div class="kit-stack" appRendered="real-property-value-description">
      <kit-title>{{ texts + '.title' | translate }}</kit-title>
      <p>{{ texts + '.text' | translate }}</p>
      <section>
        <h2>{{ texts + '.disclaimer-header' | translate }}</h2>
        <p>{{ texts + '.disclaimer-text' | translate }}</p>
        <ul class="kit-list">
          @for (number of [1, 2, 3, 4, 5]; track number) {
            <li>{{ texts + '.disclaimer-bullet-' + number | translate }}</li>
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
  protected readonly texts = TEXTS;
}
