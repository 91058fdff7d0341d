/*
 * Shows the details of one security list, whose id comes from the route. `details` holds the
 * request's state and is filled in two ways: by the first load, once the page is in view, and by a
 * refresh, which also reports a failure with a toast. From the loaded list, the customer can go on
 * to a security or open a text about the list.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitPage, KitPlaceholder, loadInView, type RefreshEvent } from '@tx-q7700/kit';
import { tap } from 'rxjs';
import {
  FadeAnimationDirective,
  InvestmentModalsService,
  Loaded,
  NavigationService,
  ToastHelperService,
  TrackTag,
} from '../shell';
import { FailedLoadingComponent } from '../kit';
import { InfoService, type SecurityListDetails, type SecuritySummary } from '../gateway';
import { SearchButtonComponent } from './search-button.component';
import { SecurityListSecurityItemComponent } from './security-list-security-item.component';
import { SortableSecuritiesComponent } from './sortable-securities.component';

/** A list of securities that the bank has selected. */
@Component({
  selector: 'cx3-security-list-page',
  imports: [
    FailedLoadingComponent,
    FadeAnimationDirective,
    KitCard,
    KitPage,
    KitPlaceholder,
    SearchButtonComponent,
    SecurityListSecurityItemComponent,
    SortableSecuritiesComponent,
    TranslatePipe,
  ],
  templateUrl: './security-list-page.component.html',
  styleUrl: './sections.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityListPageComponent {
  private readonly info = inject(InfoService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly toasts = inject(ToastHelperService);

  /**
   * Read once from the snapshot, so an instance stays with one list for its whole life. The `!`
   * relies on a route that has an `id` parameter.
   */
  private readonly securityListId = inject(ActivatedRoute).snapshot.paramMap.get('id')!;
  protected readonly details = new Loaded<SecurityListDetails>();

  constructor() {
    loadInView(() => this.loadSecurityListDetails());
  }

  protected loadSecurityListDetails(): void {
    this.details.load(this.info.getSecurityListDetails(this.securityListId));
  }

  /**
   * `tap` only watches the error and passes it on, so `details` still learns of the failure after
   * the toast has been requested. The event goes to `load` together with the request, unlike in
   * the first load, which has no event.
   */
  protected refreshPage(event: RefreshEvent): void {
    const details = this.info.getSecurityListDetails(this.securityListId);
    this.details.load(details.pipe(tap({ error: () => this.toasts.showToast() })), event);
  }

  protected selectSecurity({ id, name }: SecuritySummary): void {
    this.navigation.goToSecurityWithId(id, { tag: TrackTag.SECURITY_LIST, data: { name } });
  }

  /**
   * The title is a translation key, but the text comes from the loaded list and is already in its
   * final wording. `isTextTranslated` tells the modal about this difference.
   */
  protected showAbout({ aboutText }: SecurityListDetails): void {
    this.modals.showModal('ABOUT_MODAL', {
      modalConfig: {
        componentProps: { title: 'security-list.about.title', text: aboutText, isTextTranslated: true },
      },
    });
  }
}
