import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { IonContent } from '@ionic/angular/ion-content';

/** The page of the module's empty path. Nothing leads here. */
@Component({
  selector: 'app-document-upload',
  imports: [IonContent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<ion-content />`,
})
export class DocumentUploadPage {
  /** The registry of the apply page lists it as a widget. */
  readonly componentData = input<ComponentData>();
}
