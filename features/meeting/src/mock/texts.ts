/*
 * Builds the texts of the meeting feature in Danish or English for the mock of the texts request.
 * One small helper picks the language of a pair, and the result is a nested tree with meeting as
 * its root key. A new tree is built at each call, and nothing is kept between calls.
 */
import type { TextTree } from '../gateway/contract';

/**
 * mockHandlers calls this for a texts request, except for the mock user 'unavailable', who gets
 * status 404 instead.
 */
export function mockTexts(locale: string): TextTree {
  // The Danish text comes first. Swapped arguments would still compile, as both are strings, and
  // would show the wrong language. Just the exact locale 'en' gives English; 'da', but also
  // 'en-GB', gives Danish.
  const t = (danish: string, english: string) => (locale === 'en' ? english : danish);
  // Words that are the same in both languages, such as Online, stand without the helper. The three
  // noSuitableSlots texts read as one line when joined: Is there no time that suits you? Be
  // contacted instead. A change to one part has to fit the other two in both languages.
  return {
    meeting: {
      title: t('Book et møde om forsikring', 'Book a meeting about insurance'),
      introduction: {
        description: t(
          'Tal med en rådgiver om, hvad du har brug for. Mødet tager en halv time og koster ikke noget.',
          'Talk to an adviser about what you need. The meeting takes half an hour and costs nothing.',
        ),
        button: t('Find en tid', 'Find a time'),
      },
      availableMeetings: {
        how: {
          title: t('Hvordan vil du holde mødet?', 'How would you like to meet?'),
          web: {
            button: 'Online',
            description: t(
              'Du får et link på e-mail og kan se rådgiverens skærm undervejs.',
              'You get a link by e-mail, and see the adviser’s screen as you talk.',
            ),
          },
          phone: { button: t('Telefon', 'Phone'), description: t('Vi ringer til dig.', 'We call you.') },
          physical: {
            button: t('Fysisk', 'In person'),
            description: t('Du besøger os i en af vores afdelinger.', 'You visit us at one of our branches.'),
          },
        },
        when: {
          physical: {
            description: t(
              'Vi kontakter dig og finder en tid og et sted, der passer.',
              'We contact you and find a time and a place that suit you.',
            ),
          },
        },
        timeSlots: {
          title: t('Vælg et tidspunkt', 'Choose a time'),
          noSuitableSlotsFirst: t('Er der ingen tid, der passer dig?', 'Is there no time that suits you?'),
          noSuitableSlotsSecond: t('Bliv kontaktet', 'Be contacted'),
          noSuitableSlotsThird: t('i stedet.', 'instead.'),
        },
      },
      contactInformation: { birthday: t('Fødselsdato', 'Date of birth') },
      consent: {
        title: t('Må vi dele dine oplysninger?', 'May we share your details?'),
        intro: t(
          'Rådgiveren kommer fra forsikringsselskabet og skal kende dig før mødet.',
          'The adviser comes from the insurance company and has to know you before the meeting.',
        ),
        checkbox: t('Ja, det må I gerne', 'Yes, you may'),
      },
      summary: {
        meetingType: t('Møde', 'Meeting'),
        online: 'Online',
        mail: t('Link sendes til', 'Link goes to'),
        phoneLabel: t('Vi ringer på', 'We call'),
      },
      receipt: {
        title: t('Mødet er booket', 'The meeting is booked'),
        subTitle: t('Du får en bekræftelse på e-mail.', 'You get a confirmation by e-mail.'),
        button: t('Luk', 'Close'),
      },
      noMeetings: {
        title: t('Der er ingen ledige tider', 'There are no free times'),
        subtitle: t('Der kommer nye hver uge. Prøv igen senere.', 'New ones come every week. Try again later.'),
      },
      continueButton: { contactMe: t('Kontakt mig', 'Contact me') },
    },
  };
}
