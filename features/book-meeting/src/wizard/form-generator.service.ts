/*
 * Builds the description of a wizard with one flow of three pages: topic, date and contact. The
 * texts are fetched first in one request, and PageElementService then turns them into page
 * elements in the order in which they are listed. The result is plain data, so the renderer of the
 * form decides how the elements look and when their conditions apply. Going forward from the
 * contact page triggers the side effect with the key submit.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { DynamicFormModel } from '@tx-q7700/forms';
import { firstValueFrom } from 'rxjs';
import { PageElementService } from './page-element.service';

/**
 * The constant tuple also gives the type of the text record below. A key that is used there but
 * not listed here is a compile error, and a new page text has to be added here before it can be
 * read.
 */
const TEXTS = [
  'modal.title',
  'topic-page.heading',
  'topic-page.next-btn',
  'date-page.calendar-label',
  'date-page.next-btn',
  'contact-page.paragraph',
  'contact-page.input-phone-label',
  'contact-page.input-time-label',
  'contact-page.input-note-label',
  'contact-page.next-btn',
] as const;

@Injectable({ providedIn: 'root' })
export class FormGeneratorService {
  private readonly translate = inject(TranslateService);
  private readonly elements = inject(PageElementService);

  /** Returns the form with all questions, in the customer's language. */
  async getMeetingWizard(): Promise<DynamicFormModel> {
    // With a list of keys, get emits one object that maps each key to its text. The first emission
    // is enough: a form that has been returned keeps its texts if the language changes later, and
    // has to be built again to get new ones. The list is copied because the tuple is read-only.
    const texts = (await firstValueFrom(this.translate.get([...TEXTS]))) as Record<(typeof TEXTS)[number], string>;
    const { elements } = this;
    // The three pages share this one object, so a change to it would show on all of them.
    const heading = elements.getModalHeadingPageElement(texts['modal.title']);
    // The answer keys in this structure are a contract with other code: the conditions of the two
    // place questions refer to radiotime, and the message to the adviser is written from the same
    // keys.
    return {
      questionnaireId: 'bookMeetingForm',
      version: '1.0.0',
      flows: [
        {
          flowId: 'MAIN_FLOW',
          pages: [
            {
              pageId: 'topic-page',
              pageElements: [
                heading,
                elements.getHeadingPageElement(texts['topic-page.heading']),
                elements.getRadioTopicCardRadioGroup(),
                elements.getWizardFooterPageElement({
                  forwardText: texts['topic-page.next-btn'],
                  hideBackButton: true,
                }),
              ],
            },
            {
              pageId: 'date-page',
              pageElements: [
                heading,
                elements.getCalendarPageElement('calendarproposeddate', texts['date-page.calendar-label']),
                elements.getRadioTimeCardRadioGroup(),
                elements.getRadioFormDayCardRadioGroup(),
                elements.getRadioFormNightCardRadioGroup(),
                elements.getWizardFooterPageElement({ forwardText: texts['date-page.next-btn'] }),
              ],
            },
            {
              pageId: 'contact-page',
              pageElements: [
                heading,
                elements.getParagraphPageElement(texts['contact-page.paragraph']),
                elements.getInputPageElement({
                  key: 'textphonenumber',
                  type: 'phone-field',
                  label: texts['contact-page.input-phone-label'],
                  maxLength: 20,
                  required: true,
                }),
                elements.getInputPageElement({
                  key: 'textbesttime',
                  type: 'text-field',
                  label: texts['contact-page.input-time-label'],
                  maxLength: 100,
                  required: false,
                }),
                elements.getInputPageElement({
                  key: 'textnote',
                  type: 'text-field',
                  label: texts['contact-page.input-note-label'],
                  maxLength: 100,
                  required: false,
                }),
                elements.getWizardFooterPageElement({
                  forwardText: texts['contact-page.next-btn'],
                  forwardArrow: false,
                }),
              ],
              sideEffects: [{ key: 'submit', trigger: 'forward' }],
            },
          ],
        },
      ],
    };
  }
}
