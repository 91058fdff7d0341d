import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A name, and at the end of the row its value. */
@Component({
  selector: 'tmq-oip-item',
  template: `
    <div class="label">
      <p>{{ title() }}</p>
      @if (subtitle()) {
        <p class="kit-text-xs">{{ subtitle() }}</p>
      }
    </div>
    <div class="value">
      <p>{{ value() }}</p>
      @if (valueSubtitle()) {
        <p class="kit-text-xs">{{ valueSubtitle() }}</p>
      }
    </div>
  `,
  styles: `
    /* With large text the value goes below its name. */
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: flex-end;
      gap: 0 var(--kit-space-s);
      padding: var(--kit-space-xs) var(--kit-inset);
      font-size: var(--kit-font-size-sm);
      overflow-wrap: anywhere;
    }
    .label {
      flex: 1 1 5rem;
      color: var(--kit-text-color-semi-dark);
    }
    .value {
      max-width: max(50%, 10rem);
      text-align: end;
    }
    .value > :first-child {
      font-weight: var(--kit-font-weight-medium);
    }
  `,
  // The static attribute would show a tooltip.
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemComponent {
  readonly title = input.required<string>();
  readonly subtitle = input<string | null>();
  readonly value = input.required<string>();
  readonly valueSubtitle = input<string | null>();
}
