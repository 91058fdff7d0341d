import { Injectable } from '@angular/core';
import { Validators } from '@angular/forms';
import { type ContactForm, type ContactFormType, ControlType, type FormInput } from './contact-form';

const TOPICS = [
  'housing',
  'inbox',
  'investment',
  'contact',
  'login',
  'menu-navigation',
  'overview',
  'transfer-pay',
  'pension',
  'budget',
  'other',
];
const LONGEST_DESCRIPTION = 1000;

@Injectable({ providedIn: 'root' })
export class ContactFormFactory {
  /** The topic is one of the dropdown's texts; a message to support starts without one. */
  getContactForm(type: ContactFormType, topicText?: string): ContactForm {
    return type === 'FEEDBACK' ? feedbackForm(topicText) : supportForm();
  }
}

function feedbackForm(topicText?: string): ContactForm {
  const texts = 'inbox.contact-form.form.feedback';
  const contactAllowed = `${texts}.inputs.contact-allowed`;
  return {
    ...frame(texts),
    formInputs: [
      topicInput(texts, topicText),
      descriptionInput(texts),
      {
        controlType: ControlType.RADIOGROUP,
        key: 'contactAllowed',
        labelKey: `${contactAllowed}.label`,
        value: '',
        validators: [Validators.required],
        optionsKeyVal: [
          { label: `${contactAllowed}.options.yes`, value: true },
          { label: `${contactAllowed}.options.no`, value: false },
        ],
      },
    ],
  };
}

function supportForm(): ContactForm {
  const texts = 'inbox.contact-form.form.support';
  return {
    ...frame(texts),
    formInputs: [
      topicInput(texts),
      { ...descriptionInput(texts), placeholder: `${texts}.inputs.description.placeholder` },
    ],
  };
}

const frame = (texts: string) => ({
  title: `${texts}.title`,
  description: `${texts}.subtitle`,
  receipt: {
    title: `${texts}.receipt.title`,
    subtitle: `${texts}.receipt.subtitle`,
    buttonText: `${texts}.receipt.btn`,
  },
});

const topicInput = (texts: string, value?: string): FormInput => ({
  controlType: ControlType.DROPDOWN,
  key: 'topic',
  labelKey: `${texts}.inputs.topic.label`,
  placeholder: `${texts}.inputs.topic.placeholder`,
  value,
  validators: [Validators.required],
  options: TOPICS.map((topic) => `${texts}.inputs.topic.options.${topic}`),
});

const descriptionInput = (texts: string): FormInput => ({
  controlType: ControlType.TEXT_AREA,
  key: 'description',
  labelKey: `${texts}.inputs.description.label`,
  value: '',
  validators: [Validators.required, Validators.maxLength(LONGEST_DESCRIPTION)],
  maxlength: LONGEST_DESCRIPTION,
});
