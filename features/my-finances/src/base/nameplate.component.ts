/*
 * Derives the names from the wealth state with one computed signal, which the template draws as
 * one name or as two joined by a translated "and". The second name needs a shared view and no
 * filter.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { selectWealthState, ViewFilter } from '../contract';
import { SharedWithUtil } from './shared-with.util';

/** The names of the customers whose wealth is shown. */
@Component({
  selector: 'my-finances-nameplate',
  imports: [TranslatePipe],
  styles: `
    :host {
      overflow-wrap: anywhere;
    }
  `,
  template: `
    @if (names(); as names) {
      <span id="mainCustomer">{{ names.mainCustomerName }}</span>
      @if (names.showSecondName) {
        {{ 'wealth.my-finances.overview.and' | translate }}
        <span id="otherCustomer">{{ names.otherCustomerName }}</span>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NameplateComponent {
  private readonly state = inject(Store).selectSignal(selectWealthState);

  /**
   * Undefined until both the view and the customer's name are there, which leaves the template
   * empty. A missing or empty `sharedWith` hides the second name; if it has several entries,
   * `SharedWithUtil` takes the first.
   */
  protected readonly names = computed(() => {
    const { currentView, customerName, viewFilter } = this.state();
    if (!currentView || !customerName) return undefined;
    return {
      mainCustomerName: customerName,
      showSecondName: !!currentView.sharedWith?.length && viewFilter === ViewFilter.NONE,
      otherCustomerName: SharedWithUtil.getCustomerIdentifier(currentView),
    };
  });
}
