/** The mock users whose answers differ from those of everybody else. */
export const users = {
  withoutProfiles: 'No investment profiles',
  notOffered: 'Investment profiles not offered',
  failing: 'Investment profiles fail',
  refused: 'Profiling refused',
  savedLater: 'Answers saved at the second try',
  withProducts: 'Products to bind',
};
