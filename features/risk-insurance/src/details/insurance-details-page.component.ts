/*
 * Finds the insurance named in the route among those of both customers and prepares what the
 * template shows about it. Loading goes through the store: the page dispatches a request, and the
 * answer or an error status comes back through two selectors. The computed signals build on these,
 * from the loaded data to the insurance, its category, and then its name and icon. Explanations
 * and contacts open in overlays.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, APP_INFO_API, LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import {
  KitAvatar,
  KitButton,
  KitEmptyState,
  KitIcon,
  KitLoading,
  KitPage,
  KitPageHeader,
  loadInView,
  Overlays,
} from '@tx-q7700/kit';
import {
  HttpStatusCode,
  type Insurance,
  type InsuranceCategory,
  type InsuranceContact,
  InsuranceType,
  ProductGroup,
  type RiskInsuranceCustomer,
  RiskInsuranceActions,
  selectErrorStatus,
  selectRiskInsurances,
} from '../contract';
import { ErrorDisplayComponent } from './error-display.component';
import { HealthInsuranceDetailsCardComponent } from './health-insurance-details-card.component';
import { InsuranceContactCardComponent } from './insurance-contact-card.component';
import { InsuranceExplanationComponent } from './insurance-explanation.component';
import { RiskInsuranceDetailsCardComponent } from './risk-insurance-details-card.component';

/**
 * Keyed by the whole enum, so a new category doesn't compile until it has a name here and an icon
 * below. The keys are written out in full and can be found by a text search.
 */
const NAMES: Readonly<Record<InsuranceCategory, string>> = {
  LOSS_OF_WAGE_EARNING_CAPACITY: 'risk-insurance.details.category.LOSS_OF_WAGE_EARNING_CAPACITY',
  DEATH: 'risk-insurance.details.category.DEATH',
  CRITICAL_ILLNESS: 'risk-insurance.details.category.CRITICAL_ILLNESS',
  BOERNERENTE: 'risk-insurance.details.category.BOERNERENTE',
  KRYDSLIV: 'risk-insurance.details.category.KRYDSLIV',
};

const ICONS: Readonly<Record<InsuranceCategory, string>> = {
  LOSS_OF_WAGE_EARNING_CAPACITY: 'incapacity',
  DEATH: 'life',
  CRITICAL_ILLNESS: 'illness',
  BOERNERENTE: 'life',
  KRYDSLIV: 'life',
};

/** The details of one insurance: provider, payout, price and contact. */
@Component({
  selector: 'insurance-details-page',
  imports: [
    ErrorDisplayComponent,
    HealthInsuranceDetailsCardComponent,
    KitAvatar,
    KitButton,
    KitEmptyState,
    KitIcon,
    KitLoading,
    KitPage,
    KitPageHeader,
    RiskInsuranceDetailsCardComponent,
    TranslatePipe,
  ],
  templateUrl: './insurance-details-page.component.html',
  styleUrl: './insurance-details-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceDetailsPageComponent {
  private readonly links = inject(LinkingService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  /**
   * Follows the route, so insurance is computed again if the id changes while the page stays open.
   */
  private readonly parameters = toSignal(inject(ActivatedRoute).paramMap);
  private readonly riskInsurances = this.store.selectSignal(selectRiskInsurances);
  private readonly errorStatus = this.store.selectSignal(selectErrorStatus);

  protected readonly healthInsurance = InsuranceType.HEALTH_INSURANCE;
  protected readonly selfEmployed = ProductGroup.PROVIDER_QUILLMAR_FOR_SELF_EMPLOYED;
  /**
   * Read once, when the page is created; a later change of role would not show.
   */
  protected readonly isCustomer = inject(ApiAcquisitionService).getApiSync(APP_INFO_API).getRole() === 'customer';

  protected readonly isLoaded = computed(() => !!this.riskInsurances());
  /**
   * An error counts only while there is no data. If a later request fails, the insurances already
   * in the store stay on the page.
   */
  protected readonly hasFailed = computed(() => !this.isLoaded() && this.errorStatus() !== HttpStatusCode.AllWentWell);
  /**
   * Before the data arrives both customers are undefined and the result is undefined too, so only
   * isLoaded can tell "not yet loaded" from "not found". The primary customer comes first and wins
   * if both have an insurance with the same id.
   */
  protected readonly insurance = computed(() => {
    const id = this.parameters()?.get('id');
    const { primaryCustomer, secondaryCustomer } = this.riskInsurances() ?? {};
    return [primaryCustomer, secondaryCustomer].flatMap(insurancesOf).find(({ details }) => details?.id === id);
  });
  private readonly category = computed(() => this.insurance()?.insuranceCategory);
  protected readonly categoryName = computed(() => {
    const category = this.category();
    return category && NAMES[category];
  });
  /**
   * An insurance without a category, such as a health insurance, gets the illness icon.
   */
  protected readonly icon = computed(() => {
    const category = this.category();
    return category ? ICONS[category] : 'illness';
  });

  constructor() {
    loadInView(() => this.load());
  }

  /**
   * Returns at once; the outcome is seen only through riskInsurances and errorStatus.
   */
  protected load(): void {
    this.store.dispatch(RiskInsuranceActions.riskInsuranceRequest());
  }

  /**
   * May only be called for an insurance with a category. The title comes from the page's own
   * insurance, not from the argument, so the argument has to be that same insurance.
   */
  protected showExplanation({ insuranceCategory: category }: Insurance): void {
    this.overlays.showModal({
      component: InsuranceExplanationComponent,
      componentProps: { category },
      title: this.translate.instant(this.categoryName()!) as string,
      flavor: 'drawer',
      size: 'medium',
    });
  }

  protected showContact(contact: InsuranceContact): void {
    this.overlays.showModal({
      component: InsuranceContactCardComponent,
      componentProps: { contact },
      flavor: 'modal',
      size: 'small',
    });
  }

  /** Opens the link through the app: on a phone, the app has to start the browser. */
  protected openLink(event: Event, link: string): void {
    // Without this the browser would follow the link as well, and it would open twice.
    event.preventDefault();
    void this.links.open(link, LinkType.HttpNewWindow);
  }
}

/**
 * Gathers the lists of all coverages into one new array, so the caller needn't know which coverage
 * an insurance belongs to. Only the health insurances need a fallback, as the other lists are
 * required. A list added to the customer must be added here, or the page won't find its
 * insurances.
 */
function insurancesOf(customer: RiskInsuranceCustomer | undefined): Insurance[] {
  if (!customer) return [];
  const {
    lossOfWageEarningCapacityCoverage: income,
    deathCoverage: death,
    criticalIllnessCoverage: illness,
  } = customer;
  return [
    ...income.continualInsurances,
    ...income.oneTimeInsurances,
    ...death.oneTimeInsurances,
    ...death.continualInsurances,
    ...death.crossLifeInsurances,
    ...illness.oneTimeInsurances,
    ...(customer.healthInsurances ?? []),
  ];
}
