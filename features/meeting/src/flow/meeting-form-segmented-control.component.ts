/*
 * Lets the customer choose the form of the meeting and shows a description of the current choice.
 * The choice belongs to the parent: a click just emits the form, and the selected segment moves
 * when the parent changes the input.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { KitSegments, type SegmentItem } from '@tx-q7700/kit';
import { BooTextPipe } from '../gateway/boo-text.pipe';
import { MeetingForm } from '../gateway/contract';

interface FormSegment extends SegmentItem {
  readonly id: MeetingForm;
}

@Component({
  selector: 'boo-meeting-form-segmented-control',
  imports: [BooTextPipe, KitSegments],
  host: { class: 'kit-stack' },
  template: `
    <h2>{{ 'meeting.availableMeetings.how.title' | booText }}</h2>
    <kit-segments
      size="sm"
      [items]="segments"
      [selectedIndex]="selectedIndex()"
      (segmentSelect)="meetingFormSelect.emit($event.id)"
    />
    <p class="kit-text-sm">{{ keyOf(selectMeetingForm()) + '.description' | booText }}</p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MeetingFormSegmentedControlComponent {
  readonly selectMeetingForm = input.required<MeetingForm>();
  readonly meetingFormSelect = output<MeetingForm>();

  protected readonly keyOf = (form: MeetingForm) => `meeting.availableMeetings.how.${form.toLowerCase()}`;
  /**
   * `keyOf` and `text` must be declared before `segments`, which uses both while the fields are
   * being initialized.
   */
  private readonly text = inject(BooTextPipe);
  /**
   * The segments follow the order of the enum, and their texts are read once, when the component
   * is created. WEB gets the text of `meeting.availableMeetings.how.web.button`.
   */
  protected readonly segments = Object.values(MeetingForm).map((id): FormSegment => ({
    id,
    text: this.text.transform(`${this.keyOf(id)}.button`),
  }));
  protected readonly selectedIndex = computed(() =>
    this.segments.findIndex(({ id }) => id === this.selectMeetingForm()),
  );
}
