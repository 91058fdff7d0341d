/*
 * Renders a translated heading with an optional line below it. Both texts pass through the
 * translate pipe in the template, so callers give keys and not finished texts.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The heading of a step. */
@Component({
  selector: 'app-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  host: { 'data-testid': 'header-component' },
  template: `
    <h3>{{ headerText() | translate }}</h3>
    @if (subHeaderText()) {
      <p class="kit-muted">{{ subHeaderText() | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-xs);
    }
    h3 {
      font-size: var(--kit-font-size-lg);
      font-weight: var(--kit-font-weight-bold);
      text-wrap: balance;
    }
  `,
})
export class HeaderComponent {
  /** Both inputs take translation keys. */
  readonly headerText = input('');
  /**
   * If empty, the paragraph is not rendered, so the grid adds no gap.
   */
  readonly subHeaderText = input('');
}
