import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { IonRadioGroup } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitLoading, KitOption, KitSectionHeader } from '@tx-q7700/kit';
import { type CategoryType, DestinationType } from '../destination';
import type { Category } from '../gateway/models';
import { GenericErrorComponent } from '../screens/generic-error.component';
import {
  fetchCategories,
  getAndGoToPreviousDestination,
  postSelectedCategoryAndNavigateNext,
  updateSelectedCategory,
} from '../store/actions';
import { selectCategories, selectTransactionDetails } from '../store/selectors';
import { BaseTransactionComponent } from './base-transaction.component';
import { disputedTransaction } from './disputed-transaction';
import { NavigationFooterComponent } from './navigation-footer.component';

/** Asks what is wrong with the transaction. Shows one level of the bank's categories. */
@Component({
  selector: 'card-dispute-categories',
  imports: [
    BaseTransactionComponent,
    GenericErrorComponent,
    IonRadioGroup,
    KitCard,
    KitLoading,
    KitOption,
    KitSectionHeader,
    NavigationFooterComponent,
    TranslatePipe,
  ],
  template: `
    @let step = this.step();
    @if (step.error) {
      <card-dispute-generic-error [request]="step.error" />
    } @else {
      <card-dispute-spinner-wrapper [loading]="step.loading">
        <div class="kit-stack">
          <card-dispute-base-transaction [transaction]="transactionDetails()" />
          <section>
            <kit-section-header [title]="'card-dispute.categories.title' | translate" />
            <ion-radio-group
              id="card-dispute-categories"
              [attr.aria-label]="'card-dispute.categories.title' | translate"
              [value]="step.selected?.categoryId"
              (ionChange)="choose($event.detail.value)"
            >
              <kit-card>
                @for (category of step.categories; track category.categoryId) {
                  <kit-option [value]="category.categoryId">{{ category.title }}</kit-option>
                }
              </kit-card>
            </ion-radio-group>
          </section>
        </div>
      </card-dispute-spinner-wrapper>
    }
    <card-dispute-navigation-footer
      [disableNext]="missing()"
      (clickNext)="navigateNext(step.selected)"
      (clickPrevious)="navigatePrevious()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoriesComponent implements OnInit {
  private readonly modal = disputedTransaction();
  private readonly store = inject(Store);

  readonly categoryType = input<CategoryType>(DestinationType.CATEGORY);

  protected readonly step = this.store.selectSignal(selectCategories);
  protected readonly transactionDetails = this.store.selectSignal(selectTransactionDetails);
  protected readonly missing = computed(() => {
    const { error, loading, selected } = this.step();
    return !!error || loading || (selected ? false : 'card-dispute-categories');
  });

  ngOnInit(): void {
    const { publicId, transactionId } = this.modal;
    this.store.dispatch(fetchCategories({ publicId, transactionId, categoryType: this.categoryType() }));
  }

  protected choose(categoryId: string): void {
    const category = this.step().categories.find((each) => each.categoryId === categoryId);
    if (category) this.updateSelectedCategory(category);
  }

  updateSelectedCategory(category: Category): void {
    this.store.dispatch(updateSelectedCategory({ category }));
  }

  navigateNext(selected: Category | null): void {
    if (!selected) return;
    const { publicId, transactionId } = this.modal;
    const request = { publicId, transactionId, categoryId: selected.categoryId };
    this.store.dispatch(postSelectedCategoryAndNavigateNext({ request, categoryType: this.categoryType() }));
  }

  navigatePrevious(): void {
    const { publicId, transactionId } = this.modal;
    const req = { publicId, transactionId, currentDestination: this.categoryType() };
    this.store.dispatch(getAndGoToPreviousDestination({ req }));
  }
}
