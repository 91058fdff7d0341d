/*
 * Draws one button for a view and filter, and reports a click with both values instead of opening
 * anything itself. The parent decides which button is selected and what a click leads to. The
 * second name and the badge are derived from `viewInfo`, so they follow each change of that input.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitBadge, KitButton, KitIcon } from '@tx-q7700/kit';
import type { ViewFilter, ViewInfo } from '../contract';
import { getViewPresentation } from './view-button-presentation';

/** A view together with a filter. Each combination has its own button. */
export interface ViewSelectorEntry extends ViewInfo {
  filter: ViewFilter;
  /** The customer who is named first on the button. */
  customerName: string;
  /** Element id of the button. */
  trackId: string;
}

/** A button that opens a view. Shows the names of its customers, and a badge for its state. */
@Component({
  selector: 'my-finances-view-item-button',
  imports: [KitBadge, KitButton, KitIcon, TranslatePipe],
  template: `
    <button
      kitButton
      size="sm"
      [attentionLevel]="selected() ? 2 : 3"
      [class.dark]="selected()"
      [attr.aria-pressed]="selected()"
      (click)="buttonClickedEvent.emit({ viewId: viewInfo().id, viewFilter: viewInfo().filter })"
    >
      <span>
        {{ firstName() }}
        @if (secondName(); as name) {
          {{ 'wealth.my-finances.overview.and' | translate }} {{ name }}
        }
      </span>
      <span [class]="'badge icon-' + presentation().iconName">
        <kit-badge [themeColor]="presentation().color">
          <kit-icon
            size="xs"
            [name]="presentation().isCustomIcon ? '' : presentation().iconName"
            [customName]="presentation().isCustomIcon ? presentation().iconName : ''"
          />
        </kit-badge>
      </span>
    </button>
  `,
  styles: `
    button {
      white-space: nowrap;
    }
    .dark {
      --button-back: var(--kit-dark);
      --button-back-on: var(--kit-dark-tint);
      --button-text: var(--kit-dark-contrast);
    }
    .badge {
      position: absolute;
      top: -14px;
      right: 10px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ViewItemButtonComponent {
  readonly selected = input(false);
  /**
   * Comes separately from `viewInfo`: the button doesn't read `customerName` itself, so the parent
   * has to pass the name here.
   */
  readonly firstName = input.required<string>();
  readonly viewInfo = input.required<ViewSelectorEntry>();
  /**
   * The id alone would be ambiguous, since the buttons of a shared view have the same id and
   * differ only in the filter.
   */
  readonly buttonClickedEvent = output<{ viewId: string; viewFilter: ViewFilter }>();

  /**
   * A second name appears only if the view is shared with exactly one other customer. An empty
   * list, a missing list or two entries give undefined, and the button then shows `firstName`
   * alone. An entry with `sharedWith: []` uses this to stand for one customer.
   */
  protected readonly secondName = computed(() => {
    const { sharedWith } = this.viewInfo();
    return sharedWith?.length === 1 ? sharedWith[0].identifier : undefined;
  });
  protected readonly presentation = computed(() => getViewPresentation(this.viewInfo()));
}
