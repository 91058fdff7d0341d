import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { defer, filter, ignoreElements, type Observable, of, switchMap, take } from 'rxjs';
import { showMessageAlert } from '../shell';
import { type InvestmentHotlineContact, TradingAccessRepositoryService } from './trading-access-repository.service';

const CALL = 'trading-access.no-access.no-access.call-button';
const CANCEL = 'trading-access.no-access.no-access.cancel';

/** Offers a call to the investment hotline when the customer can't continue alone. */
@Injectable({ providedIn: 'root' })
export class InvestmentHotlineService {
  private readonly overlays = inject(Overlays);
  private readonly repository = inject(TradingAccessRepositoryService);
  private readonly translate = inject(TranslateService);
  private readonly window = inject(WINDOW_TOKEN);

  /** If the bank sends a message instead of a contact, shows it and completes without a value. */
  getInvestmentHotlineData(): Observable<InvestmentHotlineContact> {
    return this.repository.getHotlineData().pipe(
      take(1),
      switchMap(({ data, message }) =>
        message ? defer(() => this.overlays.showAlert({ message, okBtn: 'Ok' })).pipe(ignoreElements()) : of(data),
      ),
    );
  }

  /** Shows why the customer can't continue, and offers to call the hotline. */
  showWarningAlertWithCallButton(message: string): void {
    this.getInvestmentHotlineData()
      .pipe(
        switchMap((contact) =>
          this.translate.get([CALL, CANCEL], { 'phone-no': contact.phoneNumber }).pipe(
            take(1),
            switchMap((texts: Record<string, string>) =>
              this.overlays.showAlert({ message, okBtn: texts[CALL]!, cancelBtn: texts[CANCEL]! }),
            ),
            filter((isConfirmed) => isConfirmed),
            switchMap(() => of(contact)),
          ),
        ),
      )
      .subscribe({
        next: (contact) => this.callInvestmentHotline(contact),
        // If the phone number can't be loaded, show the message without it.
        error: () => showMessageAlert(this.translate, this.overlays, message).subscribe(),
      });
  }

  callInvestmentHotline({ countryCode, phoneNumber }: InvestmentHotlineContact): void {
    this.window.open(`tel:${countryCode || '+45'}${phoneNumber}`, '_parent');
  }
}
