/*
 * Opens the quiz modal, either after asking the bank for the attempts left or after asking the
 * customer in an alert. Both ways end in `openQuizModalForClass`, which can also be called
 * directly and hands class, callback and attempts to the modal. The `chosen` subject links calls
 * of `checkAttemptsAndOpenQuiz`, so that a new choice ends the request of the one before.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { PressService } from '@tx-q7700/corvelle-sdk';
import { type AlertConfig, Overlays } from '@tx-q7700/kit';
import { firstValueFrom, Subject, takeUntil } from 'rxjs';
import type { TradingClass } from '../contract';
import { InvestmentModalsService, ToastHelperService } from '../shell';
import { InvestmentHotlineService } from './investment-hotline.service';
import { TradingAccessRepositoryService } from './trading-access-repository.service';

/** Called once after the quiz has closed. `hasAccess` is true if the customer has passed. */
export type QuizClosed = (hasAccess?: boolean) => void;

/**
 * These become full keys such as `trading-access.no-access.get-access.header`.
 * `getTradingAccessAlertConfig` reads the texts by the same keys, so change both together.
 */
const alertKeys = ['header', 'text', 'cancel', 'get-access'].map(
  (name) => `trading-access.no-access.get-access.${name}`,
);

/** Opens the quiz. */
@Injectable({ providedIn: 'root' })
export class TradingAccessQuizService {
  private readonly hotline = inject(InvestmentHotlineService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly repository = inject(TradingAccessRepositoryService);
  private readonly toasts = inject(ToastHelperService);
  private readonly translate = inject(TranslateService);
  private readonly chosen = new Subject<void>();

  /** Opens only the quiz that the customer has chosen last. */
  async checkAttemptsAndOpenQuiz(
    classId: string | number,
    className: string,
    onQuizClosed?: QuizClosed,
  ): Promise<void> {
    // Must come before the new request is subscribed to below; afterwards it would end that
    // request too.
    this.chosen.next();
    // Ids are handled as text from here on. The quiz modal compares them with `===`, so a number
    // would never match there.
    const id = String(classId);
    const answer = this.repository.hasAttemptsLeft(id).pipe(takeUntil(this.chosen));
    try {
      // If a newer choice ends the request, no value arrives. Without the default,
      // `firstValueFrom` would then reject and the customer would see a toast; with it, nothing
      // happens.
      const attempts = await this.presses.unlessCustomerLeft(firstValueFrom(answer, { defaultValue: undefined }));
      if (attempts?.message) this.hotline.showWarningAlertWithCallButton(attempts.message);
      else if (attempts) this.openQuizModalForClass({ id, name: className }, onQuizClosed, attempts.data.attemptsLeft);
    } catch {
      // `onQuizClosed` is not called after a failed request, nor after a message, as no quiz was
      // opened.
      this.toasts.showToast();
    }
  }

  /** Asks the customer before it opens the quiz. Returns false if he declines; `onQuizClosed` is not called then. */
  async openQuizModalWithAlert(
    classCode: number,
    className: string,
    attemptsLeft: number | undefined,
    onQuizClosed?: QuizClosed,
  ): Promise<boolean> {
    // `get` waits for translations that are still loading, and for an array of keys it gives an
    // object with the texts by key.
    const texts = await firstValueFrom(this.translate.get(alertKeys));
    const isWanted = await this.overlays.showAlert(this.getTradingAccessAlertConfig(texts as Record<string, string>));
    if (isWanted) this.openQuizModalForClass({ id: String(classCode), name: className }, onQuizClosed, attemptsLeft);
    // Resolves once the alert is answered, not when the quiz ends; the result of the quiz comes
    // through `onQuizClosed`.
    return isWanted;
  }

  openQuizModalForClass(tradingClass: TradingClass, onQuizClosed?: QuizClosed, attemptsLeft?: number): void {
    this.modals
      .showModal$('TRADING_ACCESS_QUIZ', {
        modalConfig: { componentProps: { tradingClass, onQuizClosed, attemptsLeft } },
      })
      .subscribe({
        // A modal that couldn't be opened can't report its closing, so the callback is called here
        // with `false` and the caller isn't left waiting.
        error: () => {
          this.toasts.showToast();
          onQuizClosed?.(false);
        },
      });
  }

  /** `texts` contains the translations by their keys. */
  getTradingAccessAlertConfig(texts: Record<string, string>): AlertConfig {
    return {
      title: texts['trading-access.no-access.get-access.header'],
      message: texts['trading-access.no-access.get-access.text'],
      cancelBtn: texts['trading-access.no-access.get-access.cancel'],
      okBtn: texts['trading-access.no-access.get-access.get-access']!,
      icon: { name: 'warning', themeColor: 'warning' },
    };
  }
}
