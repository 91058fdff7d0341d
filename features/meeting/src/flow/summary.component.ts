/*
 * Lists what the customer is about to book: the time and how he will be met or reached. The rows
 * are computed from the three inputs and follow their changes. The label of the time comes from
 * the translations of the application, the other labels from the texts of the gateway.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { CopenhagenDateFormatter } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitKeyValues } from '@tx-q7700/kit';
import { BooTextPipe } from '../gateway/boo-text.pipe';
import { type MeetingCustomer, MeetingForm, type TimeSlot } from '../gateway/contract';

@Component({
  selector: 'boo-summary',
  imports: [KitCard, KitKeyValues],
  template: `<kit-card><kit-key-values [items]="items()" /></kit-card>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SummaryComponent {
  private readonly locale = inject(LOCALE_ID);
  private readonly clock = new CopenhagenDateFormatter(this.locale);
  private readonly text = inject(BooTextPipe);
  private readonly translate = inject(TranslateService);

  readonly customer = input.required<MeetingCustomer>();
  readonly selectedMeetingForm = input.required<MeetingForm>();
  readonly selectedTimeSlot = input.required<TimeSlot>();

  protected readonly items = computed(() => {
    // `phoneNumber` is optional, and the default value turns a missing one into an empty row
    // instead of `undefined`.
    const item = (key: string, value = '') => ({
      key: this.text.transform(`meeting.summary.${key}`),
      values: [value],
    });
    const { email, phoneNumber } = this.customer();
    return [
      { key: this.translate.instant('time') as string, values: this.time() },
      ...(this.selectedMeetingForm() === MeetingForm.WEB
        ? [item('meetingType', this.text.transform('meeting.summary.online')), item('mail', email)]
        : [item('phoneLabel', phoneNumber)]),
    ];
  });

  /**
   * Returns two lines. 17:00 to 17:30 UTC on 7 March 2024 gives "Torsdag den 7. marts" and "18:00
   * - 18:30" in Danish. The first letter is raised because Danish weekdays are written in lower
   * case.
   */
  private time(): string[] {
    const { start, end } = this.selectedTimeSlot();
    const day = this.clock.format(start, this.locale.startsWith('da') ? "EEEE 'den' d. MMMM" : 'EEEE d MMMM');
    return [
      day.charAt(0).toUpperCase() + day.slice(1),
      `${this.clock.format(start, 'H:mm')} - ${this.clock.format(end, 'H:mm')}`,
    ];
  }
}
