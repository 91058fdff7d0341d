/** Translation keys for the names of the questions in the message to the adviser. */
export const LABELS: Readonly<Partial<Record<string, string>>> = {
  radiotopic: 'input-label.radiotopic',
  calendarproposeddate: 'input-label.calendarproposeddate',
  radiotime: 'input-label.radiotime',
  radioformday: 'input-label.radioformday',
  radioformnight: 'input-label.radioformnight',
  textphonenumber: 'input-label.textphonenumber',
  textbesttime: 'input-label.textbesttime',
  textnote: 'input-label.textnote',
};

/** Translation keys of the options, by question. */
export const OPTIONS: Readonly<Partial<Record<string, Readonly<Partial<Record<string, string>>>>>> = {
  radiotopic: {
    house: 'input-option.radiotopic.house',
    investment: 'input-option.radiotopic.investment',
    pension: 'input-option.radiotopic.pension',
    economy: 'input-option.radiotopic.economy',
    other: 'input-option.radiotopic.other',
  },
  radiotime: {
    'morning-8-10': 'input-option.radiotime.morning-8-10',
    'morning-10-12': 'input-option.radiotime.morning-10-12',
    'afternoon-12-14': 'input-option.radiotime.afternoon-12-14',
    'afternoon-14-16': 'input-option.radiotime.afternoon-14-16',
    'afternoon-16-18': 'input-option.radiotime.afternoon-16-18',
    'afternoon-18-21': 'input-option.radiotime.afternoon-18-21',
  },
  radioformday: {
    department: 'input-option.radioformday.department',
    videomeeting: 'input-option.radioformday.videomeeting',
    phonemeeting: 'input-option.radioformday.phonemeeting',
  },
  radioformnight: {
    videomeeting: 'input-option.radioformnight.videomeeting',
    phonemeeting: 'input-option.radioformnight.phonemeeting',
  },
};
