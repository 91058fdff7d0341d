import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { isNotLoaded, TelemetryService } from '@tx-q7700/corvelle-sdk';
import {
  type DynamicFormData,
  DynamicFormInstance,
  DynamicFormModule,
  DynamicFormRegistryService,
  type SideEffectHandler,
} from '@tx-q7700/forms';
import { type DismissAnswer, ModalRef, Overlays } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { registerMeetingElements } from './elements';
import { FormGeneratorService } from './form-generator.service';
import { MeetingTextGenerator } from './meeting-text-generator';
import { OpenModalService } from './open-modal.service';

/**
 * Asks for the topic, time and place of a meeting. The answers become a message to the adviser, which the customer
 * sends.
 */
@Component({
  selector: 'cx2-book-meeting',
  imports: [DynamicFormModule],
  template: `
    @if (form(); as form) {
      <cvx-dynamic-form [instance]="form" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookMeetingComponent implements OnInit {
  private readonly generator = inject(FormGeneratorService);
  private readonly messages = inject(MeetingTextGenerator);
  private readonly modal = inject(ModalRef);
  private readonly openModal = inject(OpenModalService);
  private readonly overlays = inject(Overlays);
  private readonly registry = inject(DynamicFormRegistryService);
  private readonly telemetry = inject(TelemetryService);
  private readonly texts = inject(TranslateService);

  protected readonly form = signal<DynamicFormInstance | undefined>(undefined);

  constructor() {
    registerMeetingElements(this.registry);
    this.modal.canDismiss = () => this.canDismiss();
  }

  async ngOnInit(): Promise<void> {
    const model = await this.generator.getMeetingWizard();
    this.form.set(
      new DynamicFormInstance({
        model,
        registry: this.registry,
        sideEffects: { submit: this.submit },
        loadingOverlayService: this.overlays,
      }),
    );
    this.telemetry.trackUserAction({ type: 'cx2_book_meeting_mf_open_book_meeting' });
  }

  private readonly submit: SideEffectHandler = async (answers, _model, flowId, pageId) => {
    const data = this.messages.removeDuplicateTimeSelections(answers);
    try {
      const isOpen = await this.openModal.openCorresponanceModal({
        title: this.messages.getMeetingTitle(),
        subject: this.messages.getMeetingSubject(data),
        message: this.messages.getMeetingText(data),
        receipt: this.messages.getReceipt(),
      });
      // A notice blocks new messages. Keep the answers, so that the customer can try again.
      if (!isOpen) return { action: 'transition', flowId, pageId };
    } catch (error) {
      const message = this.texts.instant('contact-page.failed') as string;
      if (!isNotLoaded(error)) this.overlays.showToast({ message, messageType: 'warning' });
      throw error;
    }
    this.report(data);
    await this.modal.close();
    return { action: 'finish' };
  };

  private async canDismiss(): Promise<DismissAnswer> {
    const answers = this.form() && (await firstValueFrom(this.form()!.data$));
    if (!Object.values(answers ?? {}).some(Boolean)) return true;
    const text = (key: string) => this.texts.instant(key) as string;
    return {
      title: text('leave.title'),
      message: text('leave.message'),
      okBtn: text('leave.ok'),
      cancelBtn: text('leave.cancel'),
    };
  }

  /** Reports the chosen options, but no text that the customer has typed. */
  private report(data: DynamicFormData): void {
    const presence = (key: string) => (data[key] ? 'DATA' : 'undefined');
    this.telemetry.trackUserAction({
      type: 'cx2_book_meeting_open_correspondance_modal',
      radiotopic: data['radiotopic'],
      radiotime: data['radiotime'],
      radioform: data['radioformday'] ?? data['radioformnight'] ?? 'undefined',
      textbesttime: presence('textbesttime'),
      textnote: presence('textnote'),
    });
  }
}
