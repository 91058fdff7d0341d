/*
 * Wraps the generic permission content in a page for the terms and decides where the customer goes
 * after answering. On entering, it asks PermissionsService about marketing and stores a redirect
 * address for the terms group. It neither saves nor navigates itself: the address is used when a
 * save of this group succeeds with a redirect requested.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { first } from 'rxjs';
import { PermissionGroup, SetPermissionRedirectUrl } from '../contract';
import { GenericPermissionPageContentComponent } from '../generic/generic-permission-page-content.component';
import { PermissionsService } from '../permissions.service';
import { ConsentPageComponent, isInSettings } from './consent-page.component';

/** The terms for using the app. The customer has to accept them, and can't withdraw that here. */
@Component({
  selector: 'tmq-terms-and-conditions',
  imports: [ConsentPageComponent, GenericPermissionPageContentComponent, TranslatePipe],
  template: `
    <tmq-consent-page
      [title]="'enrollment.permissions.other.terms-and-condition.title' | translate"
      [settingsMode]="settingsMode"
      (enter)="onEnter()"
    >
      <tmq-permission-page-content-generic
        hideRejectButton
        hideRevokeButton
        [permissionGroup]="permissionGroup"
        [showHeader]="false"
        [showTitle]="false"
        [settingsMode]="settingsMode"
      />
    </tmq-consent-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TermsAndConditionsComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly permissions = inject(PermissionsService);
  private readonly store = inject(Store);

  readonly permissionGroup = PermissionGroup.TERMS_AND_CONDITIONS;
  readonly settingsMode = isInSettings();

  /** If the customer has not answered about marketing yet, that is the next page. */
  protected onEnter(): void {
    // In the settings no address is stored and marketing isn't checked.
    if (this.settingsMode) return;
    // The DestroyRef is passed explicitly, because onEnter runs outside an injection context,
    // where takeUntilDestroyed can't find one by itself.
    this.permissions
      .checkIfPermissionsRequired(PermissionGroup.MARKETING)
      .pipe(first(), takeUntilDestroyed(this.destroyRef))
      .subscribe({
        // The flag is inverted: valid false means that marketing is owed and leads to
        // '/login/marketing', valid true leads to '/tmq/for-you'.
        next: ({ valid }) => this.setRedirectUrl(!valid),
        error: () => {
          // Without a redirect address the customer gets to the start page.
        },
      });
  }

  private setRedirectUrl(isMarketingOwed: boolean): void {
    this.store.dispatch(
      SetPermissionRedirectUrl({
        permissionGroup: this.permissionGroup,
        redirectUrl: isMarketingOwed ? '/login/marketing' : '/tmq/for-you',
        replaceUrl: true,
        backNavigate: false,
      }),
    );
  }
}
