/*
 * Describes the two contact forms as data, with no rendering or state of its own. `getContactForm`
 * builds a new description at each call, and both forms take their topic and description questions
 * from shared constants, to which they add their own labels. The adapter turns each question's
 * `key`, `value` and `validators` into a form control, so the keys also name the answers in the
 * request body.
 */
import { Injectable } from '@angular/core';
import { Validators } from '@angular/forms';
import { type ContactForm, type ContactFormType, ControlType, type FormInput } from './contact-form';

/**
 * Translation keys, in the order in which the dropdown lists them. The customer's choice is stored
 * as the translated text, not as the key.
 */
const FEEDBACK_TOPICS = [
  'inbox.contact-form.form.feedback.inputs.topic.options.housing',
  'inbox.contact-form.form.feedback.inputs.topic.options.inbox',
  'inbox.contact-form.form.feedback.inputs.topic.options.investment',
  'inbox.contact-form.form.feedback.inputs.topic.options.contact',
  'inbox.contact-form.form.feedback.inputs.topic.options.login',
  'inbox.contact-form.form.feedback.inputs.topic.options.menu-navigation',
  'inbox.contact-form.form.feedback.inputs.topic.options.overview',
  'inbox.contact-form.form.feedback.inputs.topic.options.transfer-pay',
  'inbox.contact-form.form.feedback.inputs.topic.options.pension',
  'inbox.contact-form.form.feedback.inputs.topic.options.budget',
  'inbox.contact-form.form.feedback.inputs.topic.options.other',
];
const SUPPORT_TOPICS = [
  'inbox.contact-form.form.support.inputs.topic.options.housing',
  'inbox.contact-form.form.support.inputs.topic.options.inbox',
  'inbox.contact-form.form.support.inputs.topic.options.investment',
  'inbox.contact-form.form.support.inputs.topic.options.contact',
  'inbox.contact-form.form.support.inputs.topic.options.login',
  'inbox.contact-form.form.support.inputs.topic.options.menu-navigation',
  'inbox.contact-form.form.support.inputs.topic.options.overview',
  'inbox.contact-form.form.support.inputs.topic.options.transfer-pay',
  'inbox.contact-form.form.support.inputs.topic.options.pension',
  'inbox.contact-form.form.support.inputs.topic.options.budget',
  'inbox.contact-form.form.support.inputs.topic.options.other',
];
/**
 * Used for both the `maxlength` attribute and the validator: the attribute stops typing at 1000
 * characters, and the validator also rejects a longer text set by code, such as one of 1001.
 */
const LONGEST_DESCRIPTION = 1000;

@Injectable({ providedIn: 'root' })
export class ContactFormFactory {
  /** `topicText` selects an option of the dropdown. Only the feedback form uses it. */
  getContactForm(type: ContactFormType, topicText?: string): ContactForm {
    // Every type except `FEEDBACK` gets the support form. `ContactFormService` picks its path by
    // the same test, so a new type needs a change in both places.
    return type === 'FEEDBACK' ? feedbackForm(topicText) : supportForm();
  }
}

/**
 * `value` follows the spread, so it replaces the one from `topicInput`; without a topic the
 * dropdown starts empty and the form is invalid. The contact question starts with an empty string,
 * which `Validators.required` rejects, while a chosen `false` passes, so the customer has to
 * answer but may say no.
 */
const feedbackForm = (topicText?: string): ContactForm => ({
  title: 'inbox.contact-form.form.feedback.title',
  description: 'inbox.contact-form.form.feedback.subtitle',
  receipt: {
    title: 'inbox.contact-form.form.feedback.receipt.title',
    subtitle: 'inbox.contact-form.form.feedback.receipt.subtitle',
    buttonText: 'inbox.contact-form.form.feedback.receipt.btn',
  },
  formInputs: [
    {
      ...topicInput,
      labelKey: 'inbox.contact-form.form.feedback.inputs.topic.label',
      placeholder: 'inbox.contact-form.form.feedback.inputs.topic.placeholder',
      value: topicText,
      options: FEEDBACK_TOPICS,
    },
    { ...descriptionInput, labelKey: 'inbox.contact-form.form.feedback.inputs.description.label' },
    {
      controlType: ControlType.RADIOGROUP,
      key: 'contactAllowed',
      labelKey: 'inbox.contact-form.form.feedback.inputs.contact-allowed.label',
      value: '',
      validators: [Validators.required],
      optionsKeyVal: [
        { label: 'inbox.contact-form.form.feedback.inputs.contact-allowed.options.yes', value: true },
        { label: 'inbox.contact-form.form.feedback.inputs.contact-allowed.options.no', value: false },
      ],
    },
  ],
});

const supportForm = (): ContactForm => ({
  title: 'inbox.contact-form.form.support.title',
  description: 'inbox.contact-form.form.support.subtitle',
  receipt: {
    title: 'inbox.contact-form.form.support.receipt.title',
    subtitle: 'inbox.contact-form.form.support.receipt.subtitle',
    buttonText: 'inbox.contact-form.form.support.receipt.btn',
  },
  formInputs: [
    {
      ...topicInput,
      labelKey: 'inbox.contact-form.form.support.inputs.topic.label',
      placeholder: 'inbox.contact-form.form.support.inputs.topic.placeholder',
      options: SUPPORT_TOPICS,
    },
    {
      ...descriptionInput,
      labelKey: 'inbox.contact-form.form.support.inputs.description.label',
      placeholder: 'inbox.contact-form.form.support.inputs.description.placeholder',
    },
  ],
});

/**
 * The forms above can use this constant although it is declared below them, because their
 * functions run only after the module has loaded. The spread copies the object but not the
 * `validators` array, which both forms share, so it must not be changed in place.
 */
const topicInput: Omit<FormInput, 'labelKey'> = {
  controlType: ControlType.DROPDOWN,
  key: 'topic',
  value: undefined,
  validators: [Validators.required],
};

const descriptionInput: Omit<FormInput, 'labelKey'> = {
  controlType: ControlType.TEXT_AREA,
  key: 'description',
  value: '',
  validators: [Validators.required, Validators.maxLength(LONGEST_DESCRIPTION)],
  maxlength: LONGEST_DESCRIPTION,
};
