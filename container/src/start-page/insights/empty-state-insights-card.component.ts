/*
 * Shows a fixed text of two lines, centred in an overview card that can't be pressed. The text is
 * a template in this component, which the card receives as its content.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OverviewCardComponent } from '../overview/overview-card.component';

/** Shown if the customer has selected no insights. */
@Component({
  selector: 'tmq-empty-state-insights-card',
  imports: [OverviewCardComponent, TranslatePipe],
  template: `
    <tmq-overview-card [data]="data" [pressable]="false" [contentTemplate]="content" />
    <ng-template #content>
      <div class="content">
        <p class="kit-muted kit-center" data-testid="card-content">
          {{ 'overview.insights.empty.content-one' | translate }}<br />{{
            'overview.insights.empty.content-two' | translate
          }}
        </p>
      </div>
    </ng-template>
  `,
  styles: `
    .content {
      display: grid;
      place-content: center;
      min-height: 152px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyStateInsightsCardComponent {
  /**
   * The text comes from the template, so only the content is switched on. The title can stay empty
   * because the header is off.
   */
  protected readonly data = { title: '', hasContent: true, hasHeader: false, hasFooter: false };
}
