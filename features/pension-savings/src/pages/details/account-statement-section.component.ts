/*
 * Reads the account statement from the store, which holds one statement together with the id of
 * its scheme. The statement counts only if that id equals the `schemeId` input, so another
 * scheme's figures don't appear here. The template tries the states in order: statement, error,
 * loaded without a statement, and otherwise a placeholder. Both the first load and the retry
 * button go through `load`, and the answer comes back through the store's signals.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountService, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitFailed, KitItem, KitPlaceholder, KitSectionHeader, loadInView } from '@tx-q7700/kit';
import {
  PensionSavingsActions,
  selectAccountStatement,
  selectAccountStatementError,
  selectAccountStatementLoading,
  selectAccountStatementSchemeId,
} from '../../data';

/** The return of a scheme this year, with a link to its account statement. */
@Component({
  selector: 'account-statement-section',
  imports: [KitCard, KitFailed, KitItem, KitPlaceholder, KitSectionHeader, RouterLink, TranslatePipe],
  styleUrl: '../return-colors.css',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-xs);
    }

    p {
      margin: 0;
    }
  `,
  template: `
    <kit-section-header [title]="'pension-savings.details.account-statement.return-of-investment' | translate" />
    @if (accountStatement(); as statement) {
      @let percentage = statement.returnPercentageThisYear;
      @let amount = getFormattedData(statement.returnAmountThisYear);
      <div>
        @if (percentage !== undefined && percentage !== null) {
          <p
            id="return-percentage"
            class="kit-text-lg kit-bold"
            [class.green-text]="isPositive(percentage)"
            [class.red-text]="isNegative(percentage)"
          >
            {{ getFormattedData(percentage) }}%
          </p>
        }
        @if (amount) {
          <p id="return-amount">{{ amount }}</p>
        } @else if ((percentage ?? null) === null) {
          <p>{{ 'account-statement.no-data-available' | translate }}</p>
        }
      </div>
      @if (hasPosts()) {
        <kit-card [routerLink]="['/account-statement', schemeId()]">
          <kit-item disclosure="arrow-more">{{ 'account-statement.button-title' | translate }}</kit-item>
        </kit-card>
      }
    } @else if (error()) {
      <kit-failed [title]="'pension-savings.details.account-statement.error' | translate" (retry)="load(schemeId())" />
    } @else if (isLoaded()) {
      <p>{{ 'account-statement.no-data-available' | translate }}</p>
    } @else {
      <kit-placeholder shape="text" [count]="2" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountStatementSectionComponent {
  private readonly amounts = inject(AmountService);
  private readonly store = inject(Store);
  /**
   * The scheme that the statement in the store belongs to. It is compared with `schemeId` before
   * the statement is used.
   */
  private readonly statementSchemeId = this.store.selectSignal(selectAccountStatementSchemeId);
  private readonly statement = this.store.selectSignal(selectAccountStatement);

  readonly schemeId = input.required<string>();

  protected readonly error = this.store.selectSignal(selectAccountStatementError);
  /**
   * Undefined while the store holds the statement of another scheme. The template then goes on to
   * its error, empty and placeholder branches.
   */
  protected readonly accountStatement = computed(() =>
    this.statementSchemeId() === this.schemeId() ? this.statement() : undefined,
  );
  private readonly isLoading = this.store.selectSignal(selectAccountStatementLoading);
  /**
   * Needs the matching id as well as the finished loading. Before the request for this scheme has
   * started, nothing is loading either, and the text about missing data would appear too early.
   */
  protected readonly isLoaded = computed(() => this.statementSchemeId() === this.schemeId() && !this.isLoading());
  /**
   * Undefined until the feature toggle has answered, so the link to the account statement stays
   * hidden until then.
   */
  protected readonly hasPosts = toSignal(
    inject(FeatureTogglingService).isFeatureEnabled('prg.account-statement-posts'),
  );

  constructor() {
    // Passes the signal itself, not its value: a required input can't be read yet in the
    // constructor. The callback gets the id.
    loadInView(this.schemeId, (id) => this.load(id));
  }

  protected load(id: string): void {
    this.store.dispatch(PensionSavingsActions.accountStatementRequest({ id }));
  }

  /**
   * Together with `isNegative` this picks the colour of the percentage. 0 is neither, so it is
   * shown without green or red.
   */
  protected isPositive(value: number | undefined): boolean {
    return !!value && value > 0;
  }

  protected isNegative(value: number | undefined): boolean {
    return !!value && value < 0;
  }

  /** Formats a number. A positive one starts with "+". */
  protected getFormattedData(value: number | null | undefined): string | undefined {
    // Only a missing value gives undefined. 0 is a real return and is formatted.
    if (value === undefined || value === null) return undefined;
    const text = this.amounts.formatAmount({ amount: value, currencyCode: '' }, '', '', '1.0-2');
    // For example, 3.5 gets a "+" in front, while 0 and -2 keep the text as the service formats
    // it. The percent sign is added by the template, because amounts are formatted here too.
    return value > 0 ? `+${text}` : text;
  }
}
