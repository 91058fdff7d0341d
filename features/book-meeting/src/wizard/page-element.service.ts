/*
 * Creates plain element models for the pages of the wizard; nothing here renders or keeps state.
 * The card groups go through the radioGroup helper, which adds labels from OPTIONS and makes an
 * answer required. The question about the place exists twice, with conditions on radiotime that
 * exclude each other, because the evening has fewer choices.
 */
import { Injectable } from '@angular/core';
import type { PageElementModel, ValidatorModel } from '@tx-q7700/forms';
import type { CardRadioGroupModel } from './elements/card-radio-group.component';
import type { CustomCalendarModel } from './elements/custom-calendar.component';
import { OPTIONS } from './answer-texts';

/** The time of day when the branches are closed. */
export const EVENING = 'afternoon-18-21';

/**
 * Shared by the card groups and the required inputs, so it must not be changed in place.
 */
const required: ValidatorModel = { type: 'required' };

/** Creates the elements of the wizard's pages. */
@Injectable({ providedIn: 'root' })
export class PageElementService {
  getModalHeadingPageElement(text: string): PageElementModel {
    return { type: 'modal-heading', text };
  }

  getHeadingPageElement(text: string): PageElementModel {
    return { type: 'heading', text };
  }

  getParagraphPageElement(text: string): PageElementModel {
    return { type: 'paragraph', text };
  }

  /** The adviser needs two business days to prepare and confirm the meeting. */
  getCalendarPageElement(key: string, text: string): CustomCalendarModel {
    return { type: 'cx2-custom-calendar', key, text, disableWeekendDays: true, addDaysBeforeFirstSelectableDay: 2 };
  }

  getRadioTopicCardRadioGroup(): CardRadioGroupModel {
    return radioGroup('radiotopic', [
      { value: 'house', image: 'home' },
      { value: 'investment', image: 'investment' },
      { value: 'pension', image: 'pension' },
      { value: 'economy', image: 'banknotes' },
      { value: 'other', image: 'chat' },
    ]);
  }

  getRadioTimeCardRadioGroup(): CardRadioGroupModel {
    // The last option uses the constant that the two conditions below compare with. Written as a
    // separate text, it could drift apart from them, and the wrong place question would appear.
    return radioGroup(
      'radiotime',
      [
        { value: 'morning-8-10' },
        { value: 'morning-10-12' },
        { value: 'afternoon-12-14' },
        { value: 'afternoon-14-16' },
        { value: 'afternoon-16-18' },
        { value: EVENING, detail: 'date-page.only-video-phone' },
      ],
      { label: 'date-page.radio-time-label' },
    );
  }

  getRadioFormDayCardRadioGroup(): CardRadioGroupModel {
    // The first part of the condition demands a chosen time. Without it, an empty answer would
    // also differ from the evening value, and the question could appear too early.
    return radioGroup('radioformday', [{ value: 'department' }, { value: 'videomeeting' }, { value: 'phonemeeting' }], {
      label: 'date-page.radio-form-label',
      condition: `radiotime && radiotime != "${EVENING}"`,
    });
  }

  getRadioFormNightCardRadioGroup(): CardRadioGroupModel {
    // There is no department option here, and the key differs from that of the day question. Both
    // answers can therefore be in the data after the customer has changed the time.
    return radioGroup('radioformnight', [{ value: 'videomeeting' }, { value: 'phonemeeting' }], {
      label: 'date-page.radio-form-label',
      condition: `radiotime == "${EVENING}"`,
    });
  }

  getWizardFooterPageElement(footer: {
    forwardText: string;
    hideBackButton?: boolean;
    forwardArrow?: boolean;
  }): PageElementModel {
    return { type: 'wizard-footer', ...footer };
  }

  getInputPageElement(input: {
    key: string;
    type: 'phone-field' | 'text-field';
    label: string;
    maxLength: number;
    required: boolean;
  }): PageElementModel {
    // The flag required is not unpacked here, since a local variable of that name would hide the
    // validator that the next line adds.
    const { key, type, label, maxLength } = input;
    // A required field with a maximum of 20 gets two validators, required and maxLength 20. An
    // optional one gets only maxLength.
    return { type, key, label, validators: [...(input.required ? [required] : []), { type: 'maxLength', maxLength }] };
  }
}

/**
 * OPTIONS must have an entry for the key and for each value: an unknown key throws here, and an
 * unknown value leaves its card without a label.
 */
function radioGroup(
  key: string,
  options: readonly { value: string; image?: string; detail?: string }[],
  more: { label?: string; condition?: string } = {},
): CardRadioGroupModel {
  return {
    type: 'cx2-card-radio-group',
    key,
    ...more,
    options: options.map((option) => ({
      ...option,
      label: OPTIONS[key]![option.value]!,
      radioslot: 'start',
    })),
    validators: [required],
  };
}
