/*
 * Lists nine risk profiles in three groups, and the id of the selected one. `group` numbers the
 * profiles and gives those of a group the same position on a scale from 0 to 100.
 */
import type { RiskProfile } from '../../contract/questions';

/**
 * Ids count up from `firstId`: group(4, 10, …) with three profiles gives 4, 5 and 6, all at
 * position 10. A profile added to a group therefore needs higher first ids in the groups after it,
 * or ids would occur twice.
 */
const group = (firstId: number, position: number, profiles: readonly [title: string, description: string][]) =>
  profiles.map(([title, description], index): RiskProfile => ({
    profileId: firstId + index,
    title,
    subtitle: '',
    description,
    flags: [],
    profilePosition: { position, min: 0, max: 100 },
  }));

/** Sorted from cash to medium risk. */
export const riskProfilesMock = {
  riskProfiles: [
    ...group(1, 1, [
      ['Kontant', 'Pengene bliver stående på en konto.'],
      ['Kontant med rente', 'Pengene står på en konto med binding.'],
      ['Kontant og korte obligationer', 'Det meste står på en konto, resten i obligationer med kort løbetid.'],
    ]),
    ...group(4, 10, [
      ['Lav risiko, 10 % aktier', 'Næsten alt er i obligationer. Udsvingene er små.'],
      ['Lav risiko, 20 % aktier', 'Det meste er i obligationer. Du kan tabe lidt i enkelte år.'],
      ['Lav risiko, 30 % aktier', 'En tredjedel er i aktier. Du kan tabe i et dårligt år.'],
    ]),
    ...group(7, 50, [
      ['Middel risiko, 40 % aktier', 'Lidt under halvdelen er i aktier. Udsvingene kan mærkes.'],
      ['Middel risiko, 50 % aktier', 'Halvdelen er i aktier. Du kan tabe flere år i træk.'],
      ['Middel risiko, 60 % aktier', 'Mere end halvdelen er i aktier. Tabene kan være store.'],
    ]),
  ],
  selectedRiskProfile: 3,
};
