/*
 * Supplies a made-up reminder in Danish or English, with an element of each type that the reminder
 * component looks for. Only the elements depend on the locale; the level, the deadline and the
 * number of days are the same for both.
 */
import type { Escalation, EscalationElement } from '../purpose-and-extent.service';

/**
 * The `Record` type requires both languages, so leaving one out does not compile. The paragraphs
 * reach the template in this order, because the component filters the elements without sorting
 * them.
 */
const pageElements: Readonly<Record<'da' | 'en', readonly EscalationElement[]>> = {
  da: [
    { type: 'page-heading', text: 'Du skal opdatere dine oplysninger' },
    { type: 'flag', text: '32 dage tilbage', attentionLevel: 'warning' },
    { type: 'paragraph', text: 'Vi har brug for løbende at stille nogle spørgsmål om, hvordan du bruger banken.' },
    {
      type: 'paragraph',
      text: 'Det gør vi, fordi vi er forpligtet til at leve op til en række regler om kendskab til vores kunder.',
    },
    {
      type: 'paragraph',
      text: 'Det er vigtigt, at du svarer - gerne hurtigst muligt. Hvis du ikke svarer, kan det i sidste ende få betydning for dit kundeforhold.',
    },
    {
      type: 'navigation-footer',
      cancelText: 'Senere',
      continueText: 'Kom i gang',
      hint: 'Det tager ca. 5 minutter',
    },
  ],
  en: [
    { type: 'page-heading', text: 'You need to update your information' },
    { type: 'flag', text: '32 days left', attentionLevel: 'warning' },
    { type: 'paragraph', text: 'Now and then we need to ask you some questions about how you use the bank.' },
    { type: 'paragraph', text: 'We do so because a number of rules require us to know our customers.' },
    {
      type: 'paragraph',
      text: 'It is important that you answer - as soon as possible, please. If you do not answer, it may in the end affect your relationship with us.',
    },
    { type: 'navigation-footer', cancelText: 'Later', continueText: 'Get started', hint: 'It takes about 5 minutes' },
  ],
};

/**
 * Nothing here is calculated from the clock. The 32 days are repeated in the flag texts above, so
 * a change to `daysToGo` has to be made there too.
 */
export const mockEscalation = (locale: 'da' | 'en'): Escalation => ({
  level: 2,
  deadlineDate: 1667347200,
  daysToGo: 32,
  pageElements: pageElements[locale],
});
