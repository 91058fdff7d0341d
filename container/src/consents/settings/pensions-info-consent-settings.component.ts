import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService, LongDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon, KitPage, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { RoutingFallbackService } from '../../core';
import {
  GetPensionsInfoPermission,
  getPermissionView,
  isGiven,
  PermissionGroup,
  WithdrawPermissions,
} from '../contract';
import { PermissionComponent } from '../elements/permission.component';
import { PermissionLoadErrorComponent } from '../generic/permission-load-error.component';
import { ConsentQuestionsService } from '../pages/consent-questions.service';

/** The consent to fetch the customer's pensions from all companies. */
@Component({
  selector: 'tmq-pensions-info-consent-settings',
  imports: [
    KitButton,
    KitCard,
    KitIcon,
    KitPage,
    KitPlaceholder,
    LongDatePipe,
    PermissionComponent,
    PermissionLoadErrorComponent,
    TranslatePipe,
  ],
  template: `
    <kit-page [title]="'wealth.pensionsinfo-consent.title' | translate" [defaultBackHref]="overviewPath">
      @if (consent().isPending) {
        <kit-placeholder shape="text" />
      } @else if (permission(); as permission) {
        <tmq-permission
          [permission]="permission"
          [showHeader]="false"
          (childClick)="openLink($event.attributes['href'])"
        />
        @if (isGiven()) {
          <kit-card hasPadding>
            <h2>{{ 'wealth.pensionsinfo-consent.consent-given' | translate }}</h2>
            @if (permission.answer?.latestUpdate; as date) {
              <p class="kit-muted">{{ date | longDate }}</p>
            }
            <button kitButton attentionLevel="3" themeColor="danger" (click)="withdraw()">
              <kit-icon name="trash" />
              {{ 'wealth.pensionsinfo-consent.delete-button' | translate }}
            </button>
          </kit-card>
        }
      } @else {
        <tmq-permission-load-error (retry)="load()" />
      }
    </kit-page>
  `,
  styles: `
    button {
      margin-top: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionsInfoConsentSettingsComponent {
  private readonly linking = inject(LinkingService);
  private readonly questions = inject(ConsentQuestionsService);
  private readonly store = inject(Store);

  protected readonly consent = this.store.selectSignal(getPermissionView(PermissionGroup.PENSIONSINFO));
  protected readonly permission = computed(() => this.consent().permissions.at(0));
  protected readonly isGiven = computed(() => isGiven(this.permission()));
  protected readonly overviewPath = `${inject(RoutingFallbackService).fallbackBase}/settings/profile/permissions`;

  constructor() {
    loadInView(() => this.load());
  }

  protected load(): void {
    this.store.dispatch(GetPensionsInfoPermission());
  }

  protected async withdraw(): Promise<void> {
    if (await this.questions.confirmDeletion('wealth.pensionsinfo-consent.deletion'))
      this.store.dispatch(WithdrawPermissions({ permissionGroup: PermissionGroup.PENSIONSINFO }));
  }

  protected openLink(url: string | undefined): void {
    if (url) void this.linking.open(url);
  }
}
