import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitPage } from '@tx-q7700/kit';
import { LoginPageActions } from '../../contract';

/** Shown after an error from which the app can't recover. */
@Component({
  selector: 'tmq-error',
  imports: [KitButton, KitEmptyState, KitPage, TranslatePipe],
  template: `
    <kit-page hideBackButton>
      <kit-empty-state
        size="page"
        iconName="warning"
        themeColor="warning"
        [title]="'fatal-error.title' | translate"
        [subtitle]="'fatal-error.subtitle' | translate"
      >
        <button kitButton (click)="goToFrontpage()">{{ 'fatal-error.button' | translate }}</button>
        @if (id) {
          <small aria-hidden="true">{{ 'fatal-error.error-id' | translate }}:<br />{{ id }}</small>
        }
      </kit-empty-state>
    </kit-page>
  `,
  styles: `
    small {
      margin-top: var(--kit-space-s);
      color: var(--kit-text-color-semi-dark);
      font-size: var(--kit-font-size-sm);
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FatalErrorComponent {
  private readonly store = inject(Store);
  /**
   * The error's id for the bank's support. Only a valid id is shown, because any link can open this page with another
   * text.
   */
  protected readonly id = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/.exec(
    inject(ActivatedRoute).snapshot.queryParamMap.get('id') ?? '',
  )?.[0];

  protected goToFrontpage(): void {
    this.store.dispatch(LoginPageActions.navigateToFrontpage({ windowReload: true }));
  }
}
