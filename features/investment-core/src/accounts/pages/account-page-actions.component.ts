/*
 * Shows a search button and, if the page asks for it, a menu with the investment dictionary. The
 * two are handled differently: a click on search is only passed on to the parent, which knows
 * where to go, while the dictionary is opened here because it needs nothing from the page.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitItem, KitMenu } from '@tx-q7700/kit';
import { InvestmentModalsService } from '../../shell';

/** The buttons at the top of an account's page: the search for securities, and a menu with the dictionary. */
@Component({
  selector: 'cx3-account-page-actions',
  imports: [KitButton, KitIcon, KitItem, KitMenu, TranslatePipe],
  template: `
    <button
      kitButton
      attentionLevel="3"
      size="sm"
      data-testid="search"
      [attr.aria-label]="'investment.search-tooltip' | translate"
      (click)="searched.emit()"
    >
      <kit-icon name="search" />{{ 'investment.search-button' | translate }}
    </button>
    @if (hasDictionary()) {
      <kit-menu>
        <button
          slot="trigger"
          kitButton
          iconOnly
          class="plain"
          data-testid="menu"
          [attr.aria-label]="'investment.home.menu.label' | translate"
        >
          <kit-icon name="more" />
        </button>
        <kit-item selectable data-testid="dictionary" (click)="showInvestmentDictionaryModal()">{{
          'home.menu.investment-dictionary' | translate
        }}</kit-item>
      </kit-menu>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountPageActionsComponent {
  private readonly modals = inject(InvestmentModalsService);

  /**
   * The transform lets a parent write the bare attribute: an empty string counts as true, and the
   * text "false" as false. Without the attribute the whole menu is left out.
   */
  readonly hasDictionary = input(false, { transform: booleanAttribute });
  /**
   * Carries no value. The parent decides what a search means on its page.
   */
  readonly searched = output();

  protected showInvestmentDictionaryModal(): void {
    this.modals.showModal('INVESTMENT_DICTIONARY');
  }
}
