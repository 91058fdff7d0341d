export { WebSidebarComponent, WebSidebarFooterComponent, WebSidebarHeaderComponent } from './web-sidebar.component';
