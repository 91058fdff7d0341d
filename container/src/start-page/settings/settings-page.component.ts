/*
 * Shows the language, the start page and the biometric login, and lets the customer change them.
 * The first two come from the store, the login settings from the secured storage. A new start page
 * or login choice is saved first and then read back, so the page ends up showing what was kept; a
 * new language takes effect by reloading. The start page picker returns its choice when it closes,
 * whereas the language selector calls back.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonToggle, Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, IfFeatureEnabledDirective, PressService, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { NOTIFICATION_MIGRATION_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitButton, KitCard, KitItem, KitPage, KitSectionHeader, Overlays } from '@tx-q7700/kit';
import { filter, finalize, firstValueFrom, from, map, switchMap } from 'rxjs';
import { FrontpageService, GeneralErrorHandlerService, LanguageService, OnTapsDirective } from '../../core';
import {
  APP_VERSION,
  ENVIRONMENT,
  type FrontpageDefinition,
  getLanguage,
  type Language,
  selectFrontpage,
  settingsLoaded,
} from '../../core/contract';
import { BiometricsSecuredStorage } from '../../session';
import { FeatureHintsTestModalComponent } from '../feature-hints/feature-hints-test-modal.component';
import { FeatureTogglesComponent } from './feature-toggles.component';
import { FRONTPAGE_TEXTS, FrontpagePickerComponent } from './frontpage-picker.component';
import { LANGUAGE_TEXTS, LanguageSelectorComponent } from './language-selector.component';
import { MicroFrontendVersionsComponent } from './micro-frontend-versions.component';
import { OpsTogglesComponent } from './ops-toggles.component';

/** The settings for language, start page and login. Testers find their tools below the version. */
@Component({
  selector: 'tmq-settings',
  imports: [
    AsyncPipe,
    FeatureTogglesComponent,
    IfFeatureEnabledDirective,
    IonToggle,
    KitButton,
    KitCard,
    KitItem,
    KitPage,
    KitSectionHeader,
    MicroFrontendVersionsComponent,
    OnTapsDirective,
    OpsTogglesComponent,
    TranslatePipe,
  ],
  templateUrl: './settings-page.component.html',
  styles: `
    .version {
      user-select: none; /* quick presses on it mean something else */
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsPageComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly biometrics = inject(BiometricsSecuredStorage);
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly frontpages = inject(FrontpageService);
  private readonly languages = inject(LanguageService);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly window = inject(WINDOW_TOKEN);

  protected readonly languageTexts = LANGUAGE_TEXTS;
  protected readonly frontpageTexts = FRONTPAGE_TEXTS;
  /**
   * Waits until the store has a language, then converts it to the flag code that the texts and the
   * selector use, for instance en to gb.
   */
  protected readonly language$ = this.store.select(getLanguage).pipe(
    filter((language) => language !== undefined),
    map((language) => this.languages.migrateLanguage.to(language)),
  );
  protected readonly frontpage$ = this.store.select(selectFrontpage);

  /**
   * True in a native shell such as Capacitor or Cordova, false in a browser.
   */
  protected readonly isNative = inject(Platform).is('hybrid');
  /**
   * Undefined until the storage first emits, so the two flags below start as false.
   */
  private readonly biometricSettings = toSignal(this.biometrics.getLoginSettings());
  protected readonly isBiometricsAvailable = computed(() => !!this.biometricSettings()?.isAvailable);
  protected readonly isBiometricsEnabled = computed(() => !!this.biometricSettings()?.isEnabled);
  protected readonly biometricTypeText = computed(() => this.biometricSettings()?.biometricsTypeTranslation);

  /**
   * The tools for testers depend on this feature: while it is off, four clicks on the version
   * don't show them.
   */
  protected readonly deviceOverrideFeatureKey = 'feature-toggling.device-override';
  /**
   * Lives in the component, so the list is hidden again whenever the page is created anew.
   */
  protected readonly showFeatureTogglesList = signal(false);
  protected readonly appVersion = inject(APP_VERSION);
  protected readonly translateParams = { year: new Date().getFullYear(), bank: inject(ENVIRONMENT).bank.name };

  /**
   * Takes the flag code, not the language code, because the selector compares it with its own list
   * of flags. The callback can be passed on as it is, since it is an arrow function and keeps its
   * component.
   */
  protected showLanguageSelector(selectedLanguage: string): void {
    this.overlays.showModal({
      component: LanguageSelectorComponent,
      flavor: 'drawer',
      size: 'small',
      componentProps: { selectedLanguage, selectCallback: this.changeLanguage },
    });
  }

  protected async showFrontpagePicker(selectedId: string): Promise<void> {
    const frontpage = await this.overlays.showModal<FrontpageDefinition>({
      component: FrontpagePickerComponent,
      flavor: 'drawer',
      size: 'small',
      componentProps: { selectedId },
    }).closed;
    // No result means that the drawer was closed without a choice. Choosing the start page already
    // selected saves nothing.
    if (frontpage && frontpage.id !== selectedId) this.changeFrontpage(frontpage);
  }

  /** Sets the switch to what the phone has stored. If saving failed, that is the previous choice. */
  protected async onBiometricsChange(toggle: Pick<IonToggle, 'checked'>): Promise<void> {
    // Read before the first wait, because the switch may have moved by the time the result is
    // compared.
    const isEnabled = toggle.checked;
    // The error is dropped here because the comparison below detects the failure: if true was
    // requested and false is still stored, the switch goes back to false and a toast appears.
    await this.biometrics.setEnabled(isEnabled).catch(() => undefined);
    const kept = await firstValueFrom(this.biometrics.getLoginSettings());
    if (kept.isEnabled === isEnabled) return;
    // Should this assignment make the switch emit again, the second run requests the value already
    // stored and ends at the comparison, so there is no loop.
    toggle.checked = kept.isEnabled;
    void this.errors.showGeneralToast();
  }

  /** Opens the settings for notifications. Customers who still have the older settings first get an explanation. */
  protected async goToNotifications(): Promise<void> {
    // A failed load becomes null so that it can be told apart from undefined, for which nothing is
    // opened. A plain check for a missing value below would navigate in both cases.
    const loading = this.apis.getApi(NOTIFICATION_MIGRATION_API).catch(() => null);
    const migration = await this.presses.unlessCustomerLeft(loading);
    if (migration) await migration.navigateToSettings();
    // If the application can't be loaded, open its page, which shows the error.
    else if (migration === null) void this.router.navigate(['notifications'], { relativeTo: this.route });
  }

  protected requestFeatureTogglesList(): void {
    this.showFeatureTogglesList.set(true);
  }

  protected showFeatureHintsTestModal(): void {
    this.overlays.showModal({ component: FeatureHintsTestModalComponent });
  }

  /**
   * Saves the choice, and then shows the start page that the bank has stored. If saving failed, that is the previous
   * one.
   */
  private changeFrontpage(chosen: FrontpageDefinition): void {
    // The overlay keeps the customer from choosing again before the outcome is known.
    from(this.overlays.showLoadingOverlay())
      .pipe(
        switchMap(() => this.frontpages.updateSelectedFrontpage(chosen)),
        switchMap(() => this.frontpages.getSelectedFrontpage()),
        finalize(() => void this.overlays.hideLoadingOverlay()),
      )
      .subscribe({
        // The store is updated only with the start page read back, so a choice that wasn't kept
        // doesn't appear on the page.
        next: (frontpage) => {
          const language = this.languages.getSelectedLanguage() ?? this.languages.getDefaultLanguage();
          // The action carries the start page and the language together, so the current language
          // is sent along.
          this.store.dispatch(settingsLoaded({ payload: { frontpage, language, windowReload: false } }));
          // The requests can succeed and still leave the earlier start page stored, which only
          // this comparison of ids reveals.
          if (frontpage.id !== chosen.id) void this.errors.showGeneralToast();
        },
        // Reached if saving or reading back fails. Nothing is dispatched then, and finalize hides
        // the overlay here too.
        error: (error: unknown) => this.errors.showGeneralToast(error),
      });
  }

  /** Reloads the page, because formats and feature applications read the language only when the page loads. */
  private readonly changeLanguage = ({ selected }: { selected: string }): void => {
    // Converts the flag code back, for instance dk to da. The cast checks nothing at run time.
    const language = this.languages.migrateLanguage.from(selected) as Language;
    // Blocks the page until it reloads, because anything that the customer does now would be lost.
    void this.overlays.showLoadingOverlay();
    // The reload waits for the update to emit, since reloading earlier could cut off the saving.
    this.languages.updateLanguage(language).subscribe(() => this.window.location.reload());
  };
}
