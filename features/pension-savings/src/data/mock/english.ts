/** English translations of the texts from the providers, by the Danish text. */
export const english: Readonly<Record<string, string>> = {
  'Middel risiko': 'Medium risk',
  'Nærmeste pårørende': 'Next of kin',
  'Se eller ret hos Quillmar': 'See or change at Quillmar',
  'Helbredserklæring til en ny ordning': 'Health declaration for a new scheme',
  'Helbredserklæring til mere dækning': 'Health declaration for more cover',
};
