/*
 * Shows the tracker's stages as tab panels that fill themselves with widgets. The abstract base
 * does the work: on init it turns its component data into entries and mounts them from a registry,
 * and a host binding shows or hides the panel by the shared flags. The subclasses add their flag
 * and, in one case, another registry.
 */
import {
  ChangeDetectionStrategy,
  Component,
  Directive,
  inject,
  input,
  type OnInit,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { UiUtilService } from '@app/core/ui-util.service';
import { componentEntries, ModuleHost } from '@app/layout/module-host';
import { ComponentsDeclerationService } from '@app/layout/registries/components-decleration.service';
import type { MicroComponentItem } from '@app/layout/registries/micro-component-item';
import { MicroComponentsService } from '@app/layout/registries/micro-components.service';
import type { StageFlag } from './stages';

const template = '<div class="uvo-widgets"><ng-container #widgets /></div>';

/** Holds one stage's widgets. While another stage shows it is only hidden, so that they keep their content. */
@Directive({ host: { role: 'tabpanel', '[style.display]': "flags()[flag] ? 'block' : 'none'" } })
abstract class StageHost implements OnInit {
  readonly componentData = input.required<ComponentData>();

  protected abstract readonly flag: StageFlag;
  /**
   * Typed by the one method that is called, so that a subclass can put a different service in its
   * place.
   */
  protected readonly registry: { getProgressTrackerComponents(): MicroComponentItem[] } =
    inject(MicroComponentsService);
  /**
   * With requireSync, toSignal throws unless the source emits on subscription. In return flags()
   * is never undefined, and the host binding can index it straight away.
   */
  protected readonly flags = toSignal(inject(UiUtilService).progressTrackerObsrvlData, { requireSync: true });
  private readonly container = viewChild.required('widgets', { read: ViewContainerRef });

  /**
   * The required input and the view query can be read here, but not yet in the constructor. This
   * runs once, so component data that changes later does not mount the widgets again.
   */
  ngOnInit(): void {
    const host = new ModuleHost(this.container());
    const entries = componentEntries(this.componentData());
    void host.mount(host.begin(), entries, this.registry.getProgressTrackerComponents());
  }
}

@Component({
  selector: 'app-find-the-right-course',
  template,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FindTheRightCourseComponent extends StageHost {
  protected readonly flag = 'rightCourse';
}

@Component({
  selector: 'app-prepare-your-application',
  template,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrepareYourApplicationComponent extends StageHost {
  protected readonly flag = 'prepareApplication';
}

@Component({
  selector: 'app-track-your-application',
  template,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TrackYourApplicationComponent extends StageHost {
  protected readonly flag = 'trackApplication';
}

@Component({ selector: 'app-your-decision', template, changeDetection: ChangeDetectionStrategy.OnPush })
export class YourDecisionComponent extends StageHost {
  protected readonly flag = 'decision';
}

@Component({ selector: 'app-before-you-start', template, changeDetection: ChangeDetectionStrategy.OnPush })
export class BeforeYouStartComponent extends StageHost {
  protected readonly flag = 'beforeStart';
  /**
   * The base initialiser still runs first and injects MicroComponentsService; this field then
   * replaces it before ngOnInit reads the registry.
   */
  protected override readonly registry = inject(ComponentsDeclerationService);
}

@Component({ selector: 'app-while-studying', template, changeDetection: ChangeDetectionStrategy.OnPush })
export class WhileStudyingComponent extends StageHost {
  /**
   * The flag ties the panel to its entry in STAGES. The selector does not: it is shorter than the
   * module name 'app-module-while-you-are-studying'.
   */
  protected readonly flag = 'whileStudying';
}
