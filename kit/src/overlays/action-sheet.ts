/*
 * Renders the configured actions and reports the outcome through one output: the chosen item, or
 * undefined after the cancel button or a press on the backdrop. It doesn't remove itself, so
 * whoever shows it has to react to the answer.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { backdropPress } from './backdrop';
import type { ActionSheetConfig, ActionSheetItem } from './configs';

/**
 * Shared by all sheets, so that each header gets its own id for `aria-labelledby`.
 */
let sheets = 0;

/** A list of actions at the bottom of the screen. The customer chooses one or cancels. */
@Component({
  selector: 'kit-action-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-overlay bottom', '(click)': 'pressed($event)' },
  template: `
    <div class="kit-backdrop"></div>
    <section
      class="kit-action-sheet"
      role="dialog"
      aria-modal="true"
      tabindex="-1"
      [attr.aria-labelledby]="config().header || config().subheader ? headerId : null"
      [attr.aria-label]="config().cancelBtn"
    >
      <div>
        @if (config().header || config().subheader) {
          <header [id]="headerId">
            @if (config().header; as header) {
              <h2>{{ header }}</h2>
            }
            {{ config().subheader }}
          </header>
        }
        @for (item of config().items; track item.id) {
          <button type="button" [class.danger]="item.isDestructive" (click)="answer.emit(item)">{{ item.text }}</button>
        }
      </div>
      <button type="button" class="cancel" (click)="answer.emit(undefined)">{{ config().cancelBtn }}</button>
    </section>
  `,
})
export class ActionSheet {
  /**
   * Created together with the component, because the 500 ms in which a double click can't close
   * the sheet count from this call.
   */
  private readonly shouldClose = backdropPress();
  readonly config = input.required<ActionSheetConfig>();
  readonly answer = output<ActionSheetItem | undefined>();
  protected readonly headerId = `kit-action-sheet-${++sheets}`;

  protected pressed(event: Event): void {
    // Clicks on the buttons bubble up to the host as well. Their target isn't the backdrop, so
    // they don't emit a second answer.
    if (this.shouldClose(event)) this.answer.emit(undefined);
  }
}
