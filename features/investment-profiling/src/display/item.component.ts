/*
 * Lays out a label and a value side by side, each with an optional smaller line below it. The
 * label grows into the free space, while the value may take half of the row or 10rem, whichever is
 * larger. With a root font size of 16 px, that is 160 px in a content width of 300 px and 200 px
 * in one of 400 px.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A row with a label and a value. */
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
    /* With large text the value moves below the label. */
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
  // Removes the `title` attribute, because the browser would show it as a tooltip.
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemComponent {
  readonly title = input.required<string>();
  /**
   * Null, undefined and an empty string all leave out the second line.
   */
  readonly subtitle = input<string | null>();
  /**
   * Shown as it is, so numbers and dates must be formatted by the parent.
   */
  readonly value = input.required<string>();
  readonly valueSubtitle = input<string | null>();
}
