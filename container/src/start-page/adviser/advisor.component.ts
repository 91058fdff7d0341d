/*
 * Renders the adviser given as an input and starts a call or a message when the customer presses a
 * button. Both paths emit openLink, so that a parent can close its drawer, and both report to
 * telemetry. A call goes straight to the linking service, while a message first needs the API of
 * another application, and a busy signal ignores further presses meanwhile.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  ApiAcquisitionService,
  LinkingService,
  LinkType,
  PhoneNumberPipe,
  PressService,
  TelemetryService,
} from '@tx-q7700/corvelle-sdk';
import { CORRESPONDENCE_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { AdvisorAvatarComponent, KitButton, KitIcon, KitItem } from '@tx-q7700/kit';
import { delay, firstValueFrom } from 'rxjs';
import { hasApplication } from '../served-by-application';
import { AdvisorService } from './advisor.service';
import { type Advisor, AdvisorActions, type AdvisorPhoneNumber } from './contract';

/** How long a message waits, so that a drawer with this card can close first. In milliseconds. */
const BEFORE_MESSAGE = 750;
/** After this time, the customer can press again, because an answer may be lost. In milliseconds. */
const LONGEST_BUSY = 6000;

/** Shows the customer's adviser, with buttons to call him or write to him. */
@Component({
  selector: 'tmq-advisor',
  imports: [AdvisorAvatarComponent, KitButton, KitIcon, KitItem, NgTemplateOutlet, PhoneNumberPipe, TranslatePipe],
  templateUrl: './advisor.component.html',
  styleUrl: './advisor.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorComponent {
  private readonly advisors = inject(AdvisorService);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly linking = inject(LinkingService);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);
  /**
   * Read once at construction and not a signal, so canWrite changes only with the adviser.
   */
  private readonly hasMessages = hasApplication('cx1-mf-contact');

  readonly advisor = input<Advisor | null>();
  readonly compact = input(false, { transform: booleanAttribute });
  readonly overlay = input(false, { transform: booleanAttribute });
  /** Emits when the customer calls or writes. */
  readonly openLink = output();

  protected readonly isOrganization = computed(() => this.advisors.isOrganization(this.advisor()));
  /**
   * Undefined for a default image, even if the adviser also has an image URL.
   */
  protected readonly imageUrl = computed(() => (this.advisor()?.defaultImage ? undefined : this.advisor()?.image));
  /**
   * Without an adviser, mailDisabled is undefined, so hasMessages alone decides.
   */
  protected readonly canWrite = computed(() => this.hasMessages && !this.advisor()?.mailDisabled);
  protected readonly isOpeningMessage = signal(false);

  protected openPhoneLink({ countryCode, number }: AdvisorPhoneNumber): void {
    // The parts are joined without a separator: '+45' and '12345678' give '+4512345678'.
    void this.linking.open(countryCode + number, LinkType.Phonenumber);
    this.openLink.emit();
    this.telemetry.trackUserAction({ type: 'tmq_advisor_call_advisor' });
  }

  protected async onWriteMsgClick(): Promise<void> {
    if (this.isOpeningMessage()) return;
    this.isOpeningMessage.set(true);
    // Frees the button even if the API never arrives. If the attempt ends sooner, the finally
    // block clears this timer, so that it can't reset the flag during a later attempt.
    const release = setTimeout(() => this.isOpeningMessage.set(false), LONGEST_BUSY);
    try {
      const messages = await this.presses.unlessCustomerLeft(this.apis.getApi(CORRESPONDENCE_MODAL_API));
      // The customer may also have closed the drawer with this card.
      if (!messages || this.destroyRef.destroyed) return;
      // Must come after the destroyed check, because an Angular output throws if it emits after
      // its component is destroyed. It must also come before the wait for the title, which gives
      // the drawer time to close.
      this.openLink.emit();
      // firstValueFrom subscribes at once, so the 750 ms run from the arrival of the translation
      // and not from the await below.
      const title = firstValueFrom(this.translate.get('advisor-card.new-message.title').pipe(delay(BEFORE_MESSAGE)));
      this.telemetry.trackUserAction({ type: 'tmq_advisor_write_to_advisor' });
      await messages.openCorrespondenceModal({ title: await title });
    } catch (error) {
      this.store.dispatch(AdvisorActions.writeMessageFailure({ error }));
    } finally {
      clearTimeout(release);
      this.isOpeningMessage.set(false);
    }
  }
}
