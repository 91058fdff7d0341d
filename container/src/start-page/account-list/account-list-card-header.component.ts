import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { isBank51 } from '@tx-q7700/config';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon, KitItem, KitMenu, KitSectionHeader } from '@tx-q7700/kit';
import { filter, first, map, withLatestFrom } from 'rxjs';
import { ENVIRONMENT, getLanguage } from '../../core/contract';
import { hasApplication } from '../served-by-application';

@Component({
  selector: 'tmq-account-list-card-header',
  imports: [KitButton, KitIcon, KitItem, KitMenu, KitSectionHeader, TranslatePipe],
  template: `
    <kit-section-header [title]="'account-list-card.header' | translate">
      @if (items().length) {
        <kit-menu slot="end">
          <button
            kitButton
            iconOnly
            slot="trigger"
            size="xs"
            attentionLevel="4"
            [attr.aria-label]="'account-list-card.header-menu.label' | translate"
          >
            <kit-icon name="more" />
          </button>
          @for (item of items(); track item.id) {
            <kit-item selectable (click)="menuItemClicked.emit(item.id)">{{ item.text | translate }}</kit-item>
          }
        </kit-menu>
      }
    </kit-section-header>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountListCardHeaderComponent {
  private readonly toggles = inject(FeatureTogglingService);
  private readonly hasExternalAccounts = toSignal(this.toggles.isFeatureEnabled('micro.xkt-external-accounts-v2'));
  private readonly isBank51 = isBank51(inject(ENVIRONMENT).bank);
  /** Decided once, when the toggle turns on. The page for a new account exists only in Danish. */
  private readonly canCreateAccount = toSignal(
    this.toggles.isFeatureEnabled('qz.davorav.create-account-from-overview').pipe(
      filter(Boolean),
      first(),
      withLatestFrom(inject(Store).select(getLanguage)),
      map(([, language]) => this.isBank51 && language !== 'en'),
    ),
  );
  private readonly hasAccountApplication = hasApplication('pac-mf-account');
  private readonly hasExternalApplication = hasApplication('xkt-mf-external-accounts-enrollment');

  readonly menuItemClicked = output<string>();

  protected items() {
    return [
      {
        id: 'nemkonto-item',
        text: 'account-list-card.header-menu.nemkonto-modal',
        isShown: this.hasAccountApplication,
      },
      {
        id: 'external-accounts-item',
        text: 'account-list-card.header-menu.external-accounts-modal',
        isShown: this.hasExternalAccounts() && this.hasExternalApplication,
      },
      {
        id: 'qz-create-account-item',
        text: 'account-list-card.header-menu.qz-create-account',
        isShown: this.canCreateAccount(),
      },
      {
        id: 'account-settings-item',
        text: 'account-list-card.header-menu.edit-accounts-modal',
        isShown: this.hasAccountApplication,
      },
    ].filter(({ isShown }) => isShown);
  }
}
