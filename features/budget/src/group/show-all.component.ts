/*
 * Renders a button whose text, arrow and `aria-expanded` follow `isOn`. It doesn't switch itself:
 * the parent has to react to `changed` and pass the new value in.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';

/** The button below a list that hides entries with the amount 0. */
@Component({
  selector: 'app-show-all',
  imports: [KitButton, KitIcon, TranslatePipe],
  styles: `
    :host {
      display: block;
    }
  `,
  template: `
    <button kitButton expand attentionLevel="4" [attr.aria-expanded]="isOn()" (click)="changed.emit()">
      {{
        (isOn() ? 'micro.budget.shared.category-list.show-less' : 'micro.budget.shared.category-list.show-all')
          | translate
      }}
      <kit-icon [name]="isOn() ? 'arrow-up' : 'arrow-down'" />
    </button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShowAllComponent {
  /**
   * True while the whole list is shown; the button then offers to show less.
   */
  readonly isOn = input(false);
  readonly changed = output<void>();
}
