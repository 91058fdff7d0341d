/*
 * Holds a small tree of yes-or-no questions whose leaves carry an advice. Each answer leads to the
 * `yes` or `no` branch, until an entry without a question is reached.
 */
import type { QuestionTree } from '../contract';

/**
 * Ends two branches: yes to the first question, and no to the second. The same advice can thus be
 * reached after one or two answers.
 */
const fixed: QuestionTree = {
  adviceText: '<p>Et <b>lån med fast rente</b> passer til dig. Du kender ydelsen i hele lånets løbetid.</p>',
  adviceLoanType: 'FIXED_RATE',
};
/**
 * Unlike the other advices, it also names a product type.
 */
const adjusted: QuestionTree = {
  adviceText:
    '<p>Et <b>F5-lån</b> passer til dig. Renten ligger fast i fem år ad gangen og er lavere end på et lån med fast rente.</p>',
  adviceLoanType: 'VARIABLE_RATE',
  adviceProductTypes: ['F5'],
};
const variable: QuestionTree = {
  adviceText: '<p>Et <b>lån med variabel rente</b> passer til dig. Det er billigst i dag, men ydelsen kan stige.</p>',
  adviceLoanType: 'VARIABLE_RATE',
};

/** A guide with two or three questions. */
export const mockQuestionTree: QuestionTree = {
  question: 'Vil du have den samme ydelse i hele lånets løbetid?',
  yes: fixed,
  no: {
    question: 'Kan du klare, at ydelsen stiger med 2.000 kr. om måneden?',
    yes: { question: 'Skal renten ligge fast i nogle år ad gangen?', yes: adjusted, no: variable },
    no: fixed,
  },
};
