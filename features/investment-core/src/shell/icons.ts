/** The application's own icons by name. The files are in `assets/icons/svg`. */
export const customIconSettings: Readonly<Record<string, string>> = {
  'investment-graph': 'investment-graph.svg',
  'investment-add-graph': 'investment-add-graph.svg',
  'help-outline': 'help-outline.svg',
  'star-empty': 'star.svg',
  'star-filled': 'star-filled.svg',
  trash: 'trash.svg',
  update: 'update.svg',
  document: 'document.svg',
  'graph-up': 'graph-up.svg',
  'graph-down': 'graph-down.svg',
  grid: 'grid.svg',
  list: 'list.svg',
};
