import { DestroyRef, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Overlays } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { InvestmentProfilingService } from '../api/investment-profiling.service';
import { FlowActions, ProfileActions, type Question, type UrlAlert } from '../contract';
import { PageAnswersService } from './page-answers.service';
import { triggerAlert } from './question-alerts';

/** Shows the alerts that the server has defined, before the customer goes to the next page. */
@Injectable()
export class PageAlertsService {
  private readonly answers = inject(PageAnswersService);
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly gateway = inject(InvestmentProfilingService);
  private readonly destroyRef = inject(DestroyRef);

  /** Resolves to whether the customer may continue. Returns undefined if the page has no alert. */
  ask(): Promise<boolean> | undefined {
    const urlAlert = this.answers.page()?.urlAlert;
    if (urlAlert) return this.showUrlAlert(urlAlert);
    // Only the first question with an alert is used.
    const question = this.answers.allQuestions().find(({ alert }) => alert);
    return question && this.showNavigationAlert(question);
  }

  private async showNavigationAlert(question: Question): Promise<boolean> {
    const { title, message, buttons } = question.alert!;
    if (!triggerAlert(question, this.answers.valueOf(question.controlName))) return true;
    return this.overlays.showAlert({
      title,
      message,
      okBtn: buttons.btnOk,
      cancelBtn: buttons.btnCancel ?? undefined,
    });
  }

  /** Offers to fetch data for the customer. He always continues, with or without the data. */
  private async showUrlAlert(alert: UrlAlert): Promise<boolean> {
    const { title, description, okButtonText, cancelButtonText, url } = alert;
    const isAccepted = await this.overlays.showAlert({
      title,
      message: description,
      icon: { name: 'information' },
      okBtn: okButtonText,
      cancelBtn: cancelButtonText ?? undefined,
    });
    if (!isAccepted || this.destroyRef.destroyed) return true;
    await this.overlays.showLoadingOverlay(true);
    try {
      const flowModule = await firstValueFrom(this.gateway.postUrlAlert(url));
      if (flowModule && !this.destroyRef.destroyed) this.store.dispatch(FlowActions.setFlowModule({ flowModule }));
    } catch {
      const translationKey = 'investmentProfiling.flow.notFetched';
      this.store.dispatch(ProfileActions.showToast({ theme: 'warning', translationKey }));
    } finally {
      await this.overlays.hideLoadingOverlay();
    }
    return true;
  }
}
