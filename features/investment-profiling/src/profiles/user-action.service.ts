/*
 * Maps the action name of a button to what happens in the app. handle first writes the context and
 * the profile id to the store, then either dispatches a risk profiling action or passes a loader
 * to open. open runs the loader under the overlay and shows the modal that it describes. One flag
 * covers all modals, so a press during an opening is dropped. Errors end in a toast, except those
 * that isNotLoaded recognises.
 */
import { inject, Injectable, type Type } from '@angular/core';
import { Store } from '@ngrx/store';
import { isNotLoaded, PressService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { InvestmentProfilingService } from '../api/investment-profiling.service';
import {
  type InvestmentProfileDetails,
  ProfileActions,
  type ProfileContext,
  selectProfilingContext,
  type UserActionButton,
  type UserActionHandler,
} from '../contract';
import { namedError } from '../display/named-error';
import { LoadingOverlayService } from './loading-overlay.service';
import { selectDetailsState } from './profiles.state';
import { RiskProfilingActions } from './risk-profiling.actions';

interface Content {
  component: Type<unknown>;
  componentProps: object;
}

/** Runs the action of a button from the server: opens the questions, or a modal for one part of a profile. */
@Injectable({ providedIn: 'root' })
export class UserActionService implements UserActionHandler {
  private readonly store = inject(Store);
  private readonly gateway = inject(InvestmentProfilingService);
  private readonly loading = inject(LoadingOverlayService);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly telemetry = inject(TelemetryService);
  private readonly place = this.store.selectSignal(selectProfilingContext);
  private readonly details = this.store.selectSignal(selectDetailsState);
  private isOpening = false;

  handle({ action, investmentProfileId }: UserActionButton, modalContext?: string): void {
    const place = this.place();
    // A context given by the caller wins over the one in the store. It also decides about the id:
    // with 'overview', a button without an id gives undefined even if the store still has one.
    const context = (modalContext as ProfileContext | undefined) ?? place?.context;
    // A button on the overview has the id of its own profile, or none if it creates a profile.
    const id = investmentProfileId ?? (context === 'overview' ? undefined : place?.investmentProfileId);
    // Comes before the switch, because the effects for continuing and editing take the id from the
    // store, and a later reload reads the context there.
    this.store.dispatch(ProfileActions.setContext({ context, investmentProfileId: id }));
    switch (action) {
      case 'START_RISK_PROFILING':
        return this.store.dispatch(RiskProfilingActions.startRiskProfiling());
      case 'CONTINUE_RISK_PROFILING':
        return this.store.dispatch(RiskProfilingActions.continueRiskProfiling());
      case 'EDIT_RISK_PROFILING':
        return this.store.dispatch(RiskProfilingActions.editRiskProfiling());
      case 'CHANGE_ESG_PREFERENCES':
        // The first of the three profiles that has preferences wins: if the adjusted one has none
        // and the customer's has some, the latter are used and esgProfile isn't looked at.
        return void this.open(async () => {
          const { overview } = await this.findDetails(id!);
          const preferences = [overview.adjustedEsgV2Profile, overview.customerEsgV2Profile, overview.esgProfile].find(
            (profile) => profile?.esgPreferences,
          )?.esgPreferences;
          // Caught in open, which shows the warning toast instead of a modal.
          if (!preferences) throw new Error('The profile has no sustainability preferences');
          // Imported inside the loader, so the overlay also covers the time it takes to fetch the
          // modal's code.
          const { EsgPreferencesModalComponent } = await import('./modals/esg-preferences-modal.component');
          return {
            component: EsgPreferencesModalComponent,
            componentProps: { investmentProfileId: id, preferences },
          };
        });
      case 'SHOW_ADVISOR_DETAILS':
        return void this.open(async () => {
          const { advisorDetails, activationDetails } = await this.findDetails(id!);
          const { AdvisorDetailsComponent } = await import('./modals/advisor-details.component');
          return { component: AdvisorDetailsComponent, componentProps: { advisorDetails, activationDetails } };
        });
      case 'BIND_PRODUCTS':
        return void this.open(async () => {
          const binding = await firstValueFrom(this.gateway.getProductBinding(id!));
          const { ProductBindingModalComponent } = await import('./modals/product-binding-modal.component');
          return { component: ProductBindingModalComponent, componentProps: { investmentProfileId: id, binding } };
        });
      case 'ACTIVATE_PROFILE':
        return void this.open(async () => {
          const { page } = await firstValueFrom(this.gateway.getActivation(id!));
          const { ProfileActivationModalComponent } = await import('./modals/profile-activation-modal.component');
          return { component: ProfileActivationModalComponent, componentProps: { investmentProfileId: id, page } };
        });
      default:
        this.telemetry.trackError(namedError('Unknown user action', `The app has no action ${action}`));
        this.store.dispatch(
          ProfileActions.showToast({ theme: 'warning', translationKey: 'investmentProfiling.error.unknownAction' }),
        );
    }
  }

  private async open(load: () => Promise<Content>): Promise<void> {
    if (this.isOpening) return;
    // Set before the first await, so a second press in the meantime already finds it true.
    this.isOpening = true;
    try {
      await firstValueFrom(this.loading.show('inp_user_action_loading_overlay', 150));
      // finally is attached to the loader itself, so the overlay is hidden before the modal
      // appears, and also if the loading fails.
      const content = await this.presses.unlessCustomerLeft(load().finally(() => firstValueFrom(this.loading.hide())));
      // Without content no modal is shown. Waiting for presented keeps the flag set until the
      // modal is up.
      if (content) await this.overlays.showModal(content).presented;
    } catch (error) {
      // Rethrown without a toast; handle doesn't await the promise, so the error surfaces as an
      // unhandled rejection.
      if (isNotLoaded(error)) throw error;
      this.store.dispatch(ProfileActions.showToast({ theme: 'warning' }));
    } finally {
      this.isOpening = false;
    }
  }

  /** Returns the details from the store, or loads them if the store has another profile. */
  private async findDetails(investmentProfileId: string): Promise<InvestmentProfileDetails> {
    // A matching id isn't enough: the reducer sets the id when a load starts, and the profile can
    // be undefined until the answer arrives.
    const { id, profile } = this.details();
    return id === investmentProfileId && profile
      ? profile
      : firstValueFrom(this.gateway.getInvestmentProfileDetails(investmentProfileId));
  }
}
