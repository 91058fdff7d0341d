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

/**
 * The page that replaces the tax authority's page in mock mode. `files` is the address of the folder with its script.
 */
export function mockPage(locale: 'da' | 'en', files: string): string {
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
  <button value="yes">${yes}</button> <button value="no">${no}</button>
  <script src="${files}mock-page.js"></script>
</html>`;
}
