import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type AlertConfig, KitButton, KitIcon, KitItem, KitMenu, Overlays } from '@tx-q7700/kit';
import { DraftViewActions, selectWealthState, type ViewInfo, type WealthState } from '../contract';
import { WeaTelemetry } from '../live';
import { AboutDraftsComponent } from './about-drafts.component';

const TEXTS = 'wealth.my-finances.overview.draft.';

const MENU_ITEMS = {
  CREATE_PERSONAL: { icon: 'add', customIcon: false, textKey: 'create-personal' },
  CREATE_SHARED: { icon: 'common', customIcon: true, textKey: 'create-shared' },
  COPY_SELECTED: { icon: 'copy', customIcon: false, textKey: 'copy-current-customers' },
  DELETE_SELECTED: { icon: 'trash', customIcon: false, textKey: 'delete' },
  MAKE_TO_CUSTOMER_VIEW: { icon: 'share', customIcon: false, textKey: 'personal-make-customers-current' },
  CANCEL_DRAFT: { icon: 'share', customIcon: false, textKey: 'cancel' },
  ABOUT_DRAFTS: { icon: 'question-mark-circle', customIcon: true, textKey: 'about-drafts.menu-title' },
} as const;
type AdvisorMenuItemType = keyof typeof MENU_ITEMS;

interface AdvisorMenuItem {
  type: AdvisorMenuItemType;
  icon: string;
  /** One of the application's own. */
  customIcon: boolean;
  disabled: boolean;
  text: string;
  subText?: string;
}

interface Views {
  selected: ViewInfo;
  /** What the customer himself sees now. */
  customers: ViewInfo;
  drafts: ViewInfo[];
}

/** An adviser's work on drafts. */
@Component({
  selector: 'my-finances-advisor-menu',
  imports: [KitButton, KitIcon, KitItem, KitMenu, TranslatePipe],
  template: `
    <kit-menu alignment="end">
      <button slot="trigger" kitButton attentionLevel="2" size="sm" id="advisor-menu">
        {{ 'wealth.my-finances.overview.draft.menu-title' | translate }}<kit-icon name="arrow-down" />
      </button>
      @for (item of items(); track item.type) {
        <kit-item
          selectable
          size="sm"
          [id]="item.type + '-menu-item'"
          [disabled]="item.disabled"
          (click)="onClick(item)"
        >
          <h3>{{ item.text }}</h3>
          @if (item.subText) {
            <p>{{ item.subText }}</p>
          }
          <kit-icon
            slot="end"
            [name]="item.customIcon ? '' : item.icon"
            [customName]="item.customIcon ? item.icon : ''"
          />
        </kit-item>
      }
    </kit-menu>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorMenuComponent {
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(WeaTelemetry);
  private readonly translate = inject(TranslateService);

  private readonly state = this.store.selectSignal(selectWealthState);
  /** A state that lacks one of them leaves the menu as it was. */
  private readonly views = linkedSignal<WealthState, Views | undefined>({
    source: this.state,
    computation: ({ currentView: selected, allViews }, before) => {
      const customers = allViews.find((view) => !isDraft(view) && view.status !== 'WAITING');
      return selected && customers ? { selected, customers, drafts: allViews.filter(isDraft) } : before?.value;
    },
  });

  protected readonly items = computed((): AdvisorMenuItem[] => {
    const views = this.views();
    if (!views) {
      const { CANCEL_DRAFT: _, ...others } = MENU_ITEMS;
      return (Object.keys(others) as AdvisorMenuItemType[]).map((type) => this.toItem(type));
    }
    const { selected, customers, drafts } = views;
    const hasOwners = (owners: string) => drafts.some((draft) => otherOwners(draft) === owners);
    const lacksConsent = !customers.hasActiveBankConsent;
    const subText = lacksConsent ? this.text('no-bank-consent') : undefined;
    return [
      this.toItem('CREATE_PERSONAL', { disabled: hasOwners('') }),
      this.toItem('CREATE_SHARED'),
      this.toItem('COPY_SELECTED', { disabled: lacksConsent || hasOwners(otherOwners(customers)), subText }),
      this.toItem('DELETE_SELECTED', { disabled: !isDraft(selected) }),
      selected.status === 'WAITING'
        ? this.toItem('CANCEL_DRAFT')
        : this.toItem('MAKE_TO_CUSTOMER_VIEW', {
            disabled: lacksConsent || !isDraft(selected),
            subText,
            ...(isDraft(selected) && otherOwners(selected) && { text: this.text('shared-make-customers-current') }),
          }),
      this.toItem('ABOUT_DRAFTS'),
    ];
  });

  protected async onClick({ type, disabled }: AdvisorMenuItem): Promise<void> {
    if (disabled) return;
    this.logAction(`clicked_${type.toLowerCase()}`);
    // The adviser answers for what is open now, whatever opens behind the alert.
    const views = this.views();
    const viewId = views?.selected.id ?? '';
    switch (type) {
      case 'CREATE_PERSONAL':
        this.store.dispatch(DraftViewActions.createDraft({}));
        break;
      case 'CREATE_SHARED':
        await this.overlays.navigateToModal('/advisor-create-shared-view');
        break;
      case 'COPY_SELECTED':
        this.store.dispatch(DraftViewActions.copyCurrentCustomerView());
        break;
      case 'DELETE_SELECTED':
        if (views && (await this.confirm('delete', { isDestructive: true })))
          this.store.dispatch(DraftViewActions.deleteView({ viewId }));
        break;
      case 'MAKE_TO_CUSTOMER_VIEW': {
        if (!views) break;
        const isConfirmed = await this.confirm(
          otherOwners(views.customers) ? 'make-to-current.replaces-shared' : 'make-to-current.replaces-personal',
        );
        if (isConfirmed) this.store.dispatch(DraftViewActions.makeToCurrentView({ viewId }));
        this.logAction(`draft_made-to-current-customer-view${isConfirmed ? '' : '_cancelled'}`);
        break;
      }
      case 'CANCEL_DRAFT': {
        const isConfirmed = await this.confirm('make-to-current.cancel-draft');
        if (isConfirmed) this.store.dispatch(DraftViewActions.cancelDraftToCurrentView({ viewId }));
        this.logAction(`draft_withdrawn-customer-view${isConfirmed ? '' : '_cancelled'}`);
        break;
      }
      case 'ABOUT_DRAFTS':
        this.overlays.showModal({ component: AboutDraftsComponent, flavor: 'drawer' });
        break;
      default:
        this.telemetry.logError(
          'advisor_menu',
          `Advisor clicked on ${type as string} in advisor menu but we have no code to handle this menu item`,
        );
    }
  }

  private confirm(key: string, { isDestructive = false } = {}): Promise<boolean> {
    const alert: AlertConfig = {
      title: this.text(`alert.${key}.title`),
      message: this.text(`alert.${key}.message`),
      cancelBtn: this.text(isDestructive ? `alert.${key}.cancel-btn` : 'alert.cancel-btn'),
      okBtn: { text: this.text(isDestructive ? `alert.${key}.ok-btn` : 'alert.ok-btn'), isDestructive },
      icon: { name: 'warning', themeColor: isDestructive ? 'danger' : 'warning' },
    };
    return this.overlays.showAlert(alert);
  }

  private toItem(type: AdvisorMenuItemType, changes: Partial<AdvisorMenuItem> = {}): AdvisorMenuItem {
    const { textKey, ...icon } = MENU_ITEMS[type];
    return { type, ...icon, disabled: false, text: this.text(textKey), ...changes };
  }

  private text(key: string): string {
    return this.translate.instant(TEXTS + key, { name: this.state().customerName }) as string;
  }

  private logAction(name: string): void {
    this.telemetry.logAction(`advisor-menu_${name}`);
  }
}

const isDraft = ({ type }: ViewInfo) => type === 'ADVISOR';

/** Beside the customer himself; empty for a view of his alone. */
const otherOwners = ({ sharedWith }: ViewInfo): string =>
  (sharedWith ?? [])
    .map(({ customerId }) => customerId)
    .sort()
    .join();
