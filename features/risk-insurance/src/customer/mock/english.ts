/** English translations of the texts from the bank and the providers, by the Danish text. */
export const english: Readonly<Record<string, string>> = {
  'Quillsafe ved død': 'Quillsafe on death',
  'Quillsafe ved død børnerente': 'Quillsafe on death, children’s pension',
  'Quillsafe ved sygdom': 'Quillsafe on illness',
  'Quillsafe ved kritisk sygdom': 'Quillsafe on critical illness',
  'Quillsafe krydsliv': 'Quillsafe cross-life',
  'Nærmeste pårørende': 'Next of kin',
  'Halmora Sundhed': 'Halmora Health',
  'Ring til Halmora': 'Call Halmora',
  'Telefonen er åben på hverdage fra 8 til 20.': 'Lines are open on weekdays from 8 a.m. to 8 p.m.',
};
