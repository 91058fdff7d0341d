import type { TaxConsentMessage } from './tax-consent-message';

const texts = {
  da: {
    title: 'Samtykke til Skatteforvaltningen',
    question: 'Må vi give din bank oplysninger om din indkomst?',
    yes: 'Giv samtykke',
    no: 'Afvis',
  },
  en: {
    title: 'Consent to the tax authority',
    question: 'May we give your bank information about your income?',
    yes: 'Give consent',
    no: 'Decline',
  },
};

const button = (text: string, isGiven: boolean) => {
  const message: TaxConsentMessage = { type: 'tax-consent', isGiven };
  return `<button onclick='parent.postMessage(${JSON.stringify(message)}, "*")'>${text}</button>`;
};

/** Mock mode has no tax authority: whoever tries the app answers on this page. */
export function mockPage(locale: 'da' | 'en'): string {
  const { title, question, yes, no } = texts[locale];
  return `<!doctype html>
<html lang="${locale}">
  <title>${title}</title>
  <style>
    body { font: 16px/1.5 sans-serif; margin: 24px; color: #14243d; }
    button { font: inherit; padding: 12px 20px; margin: 8px 8px 0 0; }
  </style>
  <h1>${title} (mock)</h1>
  <p>${question}</p>
  ${button(yes, true)} ${button(no, false)}
</html>`;
}
