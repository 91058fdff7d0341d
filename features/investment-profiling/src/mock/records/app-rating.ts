/*
 * Holds the texts for rating the flow: a statement to agree or disagree with, a question about
 * sharing the answers with the adviser, which `display` turns on, and a field for suggestions.
 */
import type { AppRatingConfiguration } from '../../api/app-rating/app-rating-config';

export const appRatingMock: AppRatingConfiguration = {
  modalTitle: 'Hvordan var det at svare?',
  thankYouText: 'Tak for din hjælp',
  starsRatingConfiguration: {
    description: 'Det var nemt at forstå spørgsmålene.',
    disagreeText: 'Uenig',
    agreeText: 'Enig',
  },
  shareWithBankConfiguration: {
    display: true,
    description: 'Må din rådgiver se, hvad du svarer her?',
    yesButtonText: 'Ja',
    noButtonText: 'Nej',
  },
  generalFeedbackConfiguration: { description: 'Hvad kan vi gøre bedre?', submitButtonText: 'Send' },
};
