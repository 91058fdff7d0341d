import { ChangeDetectionStrategy, Component, inject, Injectable, input } from '@angular/core';
import { IconRegistryService, KitAvatar, KitIcon } from '@tx-q7700/kit';
import { NEVER } from 'rxjs';
import type { PageElementContext, PageElementRegistration } from '../dynamic-form-registry.service';
import type { PageElementInstance, PageElementModel } from '../models';

interface IconModel extends PageElementModel {
  icon: string;
}

interface IconInstance extends PageElementInstance<IconModel> {
  /** True if the application has registered an icon with this name. */
  isCustom: boolean;
}

/** A large icon above the text of a page. */
@Component({
  selector: 'cvx-icon',
  imports: [KitAvatar, KitIcon],
  template: `
    <kit-avatar size="lg" themeColor="primary">
      @if (instance().isCustom) {
        <kit-icon size="lg" [customName]="model().icon" />
      } @else {
        <kit-icon size="lg" [name]="model().icon" />
      }
    </kit-avatar>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconComponent {
  readonly model = input.required<IconModel>();
  readonly instance = input.required<IconInstance>();
}

/** A service, because it needs to know the application's icons. */
@Injectable({ providedIn: 'root' })
export class IconPageElement implements PageElementRegistration {
  private readonly icons = inject(IconRegistryService);
  readonly type = 'icon';
  readonly componentClass = IconComponent;
  readonly factory = ({ model }: PageElementContext<IconModel>): IconInstance => ({
    model,
    events$: NEVER,
    isCustom: this.icons.getIcon(model.icon) !== undefined,
  });
}
