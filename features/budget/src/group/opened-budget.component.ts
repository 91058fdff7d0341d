/*
 * Chooses one of three views for a page. An error from the controller comes first, even if a
 * header is there, and is shown with the budget's name and total if `OpenedBudget` can give them.
 * Otherwise a header brings up the page with its projected content, under an overlay while
 * something is loading or being saved. Without a header, placeholder rows are shown. Both retry
 * buttons call the same `OpenedBudget.retry`.
 */
import { AsyncPipe } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitFailed, KitLoading, KitLoadingOverlay, KitPageHeader } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import { ErrorDisplayComponent } from '../base';
import type { BudgetHeader } from './category-group.controller';
import { OpenedBudget } from './opened-budget';

/**
 * The header and the content of a page about the open budget. Shows a placeholder until the budget is loaded, and an
 * error if that fails.
 */
@Component({
  selector: 'app-opened-budget',
  imports: [
    AmountPipe,
    AsyncPipe,
    ErrorDisplayComponent,
    KitCard,
    KitFailed,
    KitLoading,
    KitLoadingOverlay,
    KitPageHeader,
    TranslatePipe,
  ],
  styles: `
    :host {
      display: contents;
    }
  `,
  template: `
    @if (controller().error$ | async) {
      @if (opened.sum(); as sum) {
        <kit-page-header
          [title]="sum.name"
          [value]="sum | amount"
          [subtitle]="'micro.budget.category-group.next-months' | translate"
        />
      }
      <app-error-display (retrySelect)="opened.retry()" />
    } @else if (header(); as header) {
      <kit-loading-overlay [hideContent]="hideContent()" [isLoading]="(controller().isLoading$ | async) ?? true">
        <div class="kit-stack">
          @if (opened.isOutdated()) {
            <kit-failed kept [title]="'micro.budget.error-display.title' | translate" (retry)="opened.retry()" />
          }
          <kit-page-header [title]="header.title" [value]="header.value" [subtitle]="header.subtitle" />
          <ng-content />
        </div>
      </kit-loading-overlay>
    } @else {
      <kit-card><kit-loading shape="rows" avatar [count]="6" /></kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpenedBudgetComponent {
  /**
   * Only these two streams are needed, so different controllers fit. Until `isLoading$` has
   * emitted, the async pipe gives null, which the template counts as loading.
   */
  readonly controller = input.required<{ error$: Observable<unknown>; isLoading$: Observable<boolean> }>();
  /**
   * Leave it undefined until the content can be shown, because it alone ends the placeholder.
   */
  readonly header = input<BudgetHeader>();
  /** Whether to hide the content while a change is being saved. */
  readonly hideContent = input(false, { transform: booleanAttribute });
  /**
   * Not provided here, so the page has to provide it; both then work with the same instance.
   */
  protected readonly opened = inject(OpenedBudget);
}
