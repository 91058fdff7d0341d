export { AccordionListItemComponent } from './accordion-list-item.component';
export { DebtAccordionListComponent } from './debt-accordion-list.component';
export { DebtLackingComponent } from './debt-lacking.component';
