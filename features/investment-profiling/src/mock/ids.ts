/** The ids of the modules in mock mode. */
export const ids = {
  flowModuleIntroId: 'intro',
  flowModulePlanId: 'plan',
  flowModuleWealthId: 'wealth',
  flowModuleRiskId: 'risk',
  flowModuleEsgId: 'esg',
  flowModuleChapterId: 'chapter',
  flowModuleReceipt: 'receipt',
  flowModuleEsgStandalone: 'esg-standalone',
  flowModuleTax: 'tax',
};
