import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitPage, KitPlaceholder, loadInView, type RefreshEvent } from '@tx-q7700/kit';
import { tap } from 'rxjs';
import {
  FadeAnimationDirective,
  InvestmentModalsService,
  Loaded,
  NavigationService,
  ToastHelperService,
  TrackService,
  TrackTag,
  TrackUserAction,
} from '../shell';
import { FailedLoadingComponent } from '../kit';
import type { CountryDetails, SecuritySummary } from '../gateway';
import { CountryListSecurityItemComponent } from './country-list-security-item.component';
import { CountryListService } from './country-list.service';
import { SearchButtonComponent } from './search-button.component';
import { type SecuritySortOption, SortableSecuritiesComponent } from './sortable-securities.component';

const tag = TrackTag.COUNTRY_LIST;

/** The securities of one country, with a button to its market index. */
@Component({
  selector: 'cx3-country-list-page',
  imports: [
    FailedLoadingComponent,
    CountryListSecurityItemComponent,
    FadeAnimationDirective,
    KitButton,
    KitCard,
    KitPage,
    KitPlaceholder,
    SearchButtonComponent,
    SortableSecuritiesComponent,
    TranslatePipe,
  ],
  templateUrl: './country-list-page.component.html',
  styleUrl: './sections.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountryListPageComponent {
  private readonly countries = inject(CountryListService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly toasts = inject(ToastHelperService);
  private readonly tracking = inject(TrackService);

  private readonly countryId = inject(ActivatedRoute).snapshot.paramMap.get('id')!;
  protected readonly details = new Loaded<CountryDetails>();

  constructor() {
    loadInView(() => this.loadCountryDetails());
  }

  protected loadCountryDetails(): void {
    this.details.load(this.countries.getCountryDetails(this.countryId));
  }

  protected refreshPage(event: RefreshEvent): void {
    const details = this.countries.getCountryDetails(this.countryId);
    this.details.load(details.pipe(tap({ error: () => this.toasts.showToast() })), event);
  }

  protected onSortingChange({ id }: SecuritySortOption): void {
    this.tracking.track(TrackUserAction.CX3_COUNTRY_LIST_SORT, { data: { name: id } });
  }

  protected selectSecurity({ id, name }: SecuritySummary): void {
    this.navigation.goToSecurityWithId(id, { tag, data: { name } });
  }

  protected goToIndex(id: string): void {
    this.navigation.goToIndex(id, { tag });
  }

  protected showAbout(): void {
    this.modals.showModal('ABOUT_MODAL', {
      modalConfig: {
        componentProps: {
          title: 'country-list.about.title',
          subtitle: 'country-list.about.subtitle',
          text: 'country-list.about.text',
        },
      },
    });
  }
}
