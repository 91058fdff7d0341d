import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type AlertConfig, KitButton, KitIcon, KitItem, KitMenu, Overlays } from '@tx-q7700/kit';
import { DraftViewActions, selectWealthState, type ViewInfo, type WealthState } from '../contract';
import { WeaTelemetry } from '../live';
import { AboutDraftsComponent } from './about-drafts.component';

const MENU_ITEMS = {
  CREATE_PERSONAL: { icon: 'add', customIcon: false, textKey: 'wealth.my-finances.overview.draft.create-personal' },
  CREATE_SHARED: { icon: 'common', customIcon: true, textKey: 'wealth.my-finances.overview.draft.create-shared' },
  COPY_SELECTED: {
    icon: 'copy',
    customIcon: false,
    textKey: 'wealth.my-finances.overview.draft.copy-current-customers',
  },
  DELETE_SELECTED: { icon: 'trash', customIcon: false, textKey: 'wealth.my-finances.overview.draft.delete' },
  MAKE_TO_CUSTOMER_VIEW: {
    icon: 'share',
    customIcon: false,
    textKey: 'wealth.my-finances.overview.draft.personal-make-customers-current',
  },
  CANCEL_DRAFT: { icon: 'share', customIcon: false, textKey: 'wealth.my-finances.overview.draft.cancel' },
  ABOUT_DRAFTS: {
    icon: 'question-mark-circle',
    customIcon: true,
    textKey: 'wealth.my-finances.overview.draft.about-drafts.menu-title',
  },
} as const;
type AdvisorMenuItemType = keyof typeof MENU_ITEMS;

/** Translation keys of the dialogs that ask for confirmation. */
const QUESTIONS = {
  delete: {
    title: 'wealth.my-finances.overview.draft.alert.delete.title',
    message: 'wealth.my-finances.overview.draft.alert.delete.message',
  },
  replacesShared: {
    title: 'wealth.my-finances.overview.draft.alert.make-to-current.replaces-shared.title',
    message: 'wealth.my-finances.overview.draft.alert.make-to-current.replaces-shared.message',
  },
  replacesPersonal: {
    title: 'wealth.my-finances.overview.draft.alert.make-to-current.replaces-personal.title',
    message: 'wealth.my-finances.overview.draft.alert.make-to-current.replaces-personal.message',
  },
  cancelDraft: {
    title: 'wealth.my-finances.overview.draft.alert.make-to-current.cancel-draft.title',
    message: 'wealth.my-finances.overview.draft.alert.make-to-current.cancel-draft.message',
  },
} as const;

interface AdvisorMenuItem {
  type: AdvisorMenuItemType;
  icon: string;
  /** Whether `icon` is one of the application's own icons. */
  customIcon: boolean;
  disabled: boolean;
  text: string;
  subText?: string;
}

interface Views {
  selected: ViewInfo;
  /** The view that the customer himself sees now. */
  customers: ViewInfo;
  drafts: ViewInfo[];
}

/** The menu with which an adviser creates, copies, shares and deletes drafts. */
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
  /** Keeps its last value while the current view or the customer's own view is missing from the state. */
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
    const subText = lacksConsent ? this.text('wealth.my-finances.overview.draft.no-bank-consent') : undefined;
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
            ...(isDraft(selected) &&
              otherOwners(selected) && {
                text: this.text('wealth.my-finances.overview.draft.shared-make-customers-current'),
              }),
          }),
      this.toItem('ABOUT_DRAFTS'),
    ];
  });

  protected async onClick({ type, disabled }: AdvisorMenuItem): Promise<void> {
    if (disabled) return;
    this.logAction(`clicked_${type.toLowerCase()}`);
    // Read before the alert opens, because the current view can change while the alert is shown.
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
        if (views && (await this.confirm('delete'))) this.store.dispatch(DraftViewActions.deleteView({ viewId }));
        break;
      case 'MAKE_TO_CUSTOMER_VIEW': {
        if (!views) break;
        const isConfirmed = await this.confirm(otherOwners(views.customers) ? 'replacesShared' : 'replacesPersonal');
        if (isConfirmed) this.store.dispatch(DraftViewActions.makeToCurrentView({ viewId }));
        this.logAction(`draft_made-to-current-customer-view${isConfirmed ? '' : '_cancelled'}`);
        break;
      }
      case 'CANCEL_DRAFT': {
        const isConfirmed = await this.confirm('cancelDraft');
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

  private confirm(question: keyof typeof QUESTIONS): Promise<boolean> {
    const { title, message } = QUESTIONS[question];
    const isDestructive = question === 'delete';
    const [cancelBtn, okBtn] = isDestructive
      ? [
          'wealth.my-finances.overview.draft.alert.delete.cancel-btn',
          'wealth.my-finances.overview.draft.alert.delete.ok-btn',
        ]
      : ['wealth.my-finances.overview.draft.alert.cancel-btn', 'wealth.my-finances.overview.draft.alert.ok-btn'];
    const alert: AlertConfig = {
      title: this.text(title),
      message: this.text(message),
      cancelBtn: this.text(cancelBtn),
      okBtn: { text: this.text(okBtn), isDestructive },
      icon: { name: 'warning', themeColor: isDestructive ? 'danger' : 'warning' },
    };
    return this.overlays.showAlert(alert);
  }

  private toItem(type: AdvisorMenuItemType, changes: Partial<AdvisorMenuItem> = {}): AdvisorMenuItem {
    const { textKey, ...icon } = MENU_ITEMS[type];
    return { type, ...icon, disabled: false, text: this.text(textKey), ...changes };
  }

  private text(key: string): string {
    return this.translate.instant(key, { name: this.state().customerName }) as string;
  }

  private logAction(name: string): void {
    this.telemetry.logAction(`advisor-menu_${name}`);
  }
}

const isDraft = ({ type }: ViewInfo) => type === 'ADVISOR';

/** The ids of the other customers who share the view; empty if there are none. */
const otherOwners = ({ sharedWith }: ViewInfo): string =>
  (sharedWith ?? [])
    .map(({ customerId }) => customerId)
    .sort()
    .join();
