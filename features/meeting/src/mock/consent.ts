/** The consent that allows the insurance company to contact the customer. */
export const mockConsent = (locale: string) => ({
  id: 'bancassurance-lead-private',
  type: 'UDVEKSLING_AF_OPLYSNINGER_MED_SAMARBEJDSPARTNER',
  serialNumber: 1,
  version: 1,
  yesAllowed: true,
  noAllowed: true,
  answerRequired: true,
  texts:
    locale === 'en'
      ? [
          { type: 'BODY_TEXT', text: 'The bank may pass on your <b>name, phone number and e-mail address</b>.' },
          { type: 'HEADER', text: 'What do you agree to?' },
        ]
      : [
          { type: 'BODY_TEXT', text: 'Banken må give dit <b>navn, telefonnummer og din e-mailadresse</b> videre.' },
          { type: 'HEADER', text: 'Hvad siger du ja til?' },
        ],
  answer: { answer: false, number: 1 },
});
