/** Whose answers differ from those of everybody else. */
export const users = {
  withoutProfiles: 'No investment profiles',
  notOffered: 'Investment profiles not offered',
  failing: 'Investment profiles fail',
  refused: 'Profiling refused',
  savedLater: 'Answers saved at the second try',
  withProducts: 'Products to bind',
};

// eslint-disable-next-line no-restricted-properties -- the simulated bank, which has no tab, gives these answers too
const { sessionStorage: tab } = globalThis as { sessionStorage?: Storage };

export const currentMockUser = (): string => tab?.getItem('selectedMockUserId') ?? '';
