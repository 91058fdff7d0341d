import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { defer, filter, ignoreElements, type Observable, of, switchMap, take } from 'rxjs';
import { showMessageAlert } from '../shell';
import { type InvestmentHotlineContact, TradingAccessRepositoryService } from './trading-access-repository.service';

const CALL = 'trading-access.no-access.no-access.call-button';
const CANCEL = 'trading-access.no-access.no-access.cancel';

/** The people who help where the customer can't get on by himself. */
@Injectable({ providedIn: 'root' })
export class InvestmentHotlineService {
  private readonly overlays = inject(Overlays);
  private readonly repository = inject(TradingAccessRepositoryService);
  private readonly translate = inject(TranslateService);
  private readonly window = inject(WINDOW_TOKEN);

  /** Nothing when the bank has a message in place of a contact; the customer gets to read it. */
  getInvestmentHotlineData(): Observable<InvestmentHotlineContact> {
    return this.repository.getHotlineData().pipe(
      take(1),
      switchMap(({ data, message }) =>
        message ? defer(() => this.overlays.showAlert({ message, okBtn: 'Ok' })).pipe(ignoreElements()) : of(data),
      ),
    );
  }

  /** Says why the customer can't go on, and offers a call. */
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
        // Without anybody to call the customer still learns why.
        error: () => showMessageAlert(this.translate, this.overlays, message).subscribe(),
      });
  }

  callInvestmentHotline({ countryCode, phoneNumber }: InvestmentHotlineContact): void {
    this.window.open(`tel:${countryCode || '+45'}${phoneNumber}`, '_parent');
  }
}
