/*
 * Draws one row from four optional strings, the name with its subtitle first and the value with
 * its own in the kit item's end slot. It only displays what it is given, so callers pass values
 * already formatted and translated.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitItem } from '@tx-q7700/kit';

/** A row of an item's details: a name and its value. */
@Component({
  selector: 'my-finances-read-only-key-value',
  imports: [KitItem],
  template: `
    <kit-item>
      <h3 id="key-text">{{ keyText() }}</h3>
      @if (keySubtitle()) {
        <p id="key-subtitle">{{ keySubtitle() }}</p>
      }
      <div slot="end">
        <span id="value-data">{{ valueText() }}</span>
        @if (valueSubtitle()) {
          <p id="value-subtitle">{{ valueSubtitle() }}</p>
        }
      </div>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReadOnlyKeyValueComponent {
  /**
   * Undefined and empty subtitles are left out, while the name and the value keep their elements
   * even when blank.
   */
  readonly keyText = input<string>();
  readonly keySubtitle = input<string>();
  readonly valueText = input<string>();
  readonly valueSubtitle = input<string>();
}
