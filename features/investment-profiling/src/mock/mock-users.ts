/** The mock users that show special cases. */
export const users = {
  withoutProfiles: 'No investment profiles',
  notOffered: 'Investment profiles not offered',
  failing: 'Investment profiles fail',
  refused: 'Profiling refused',
  savedLater: 'Answers saved at the second try',
  withProducts: 'Products to bind',
};
