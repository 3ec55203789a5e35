import { type AfterViewInit, ChangeDetectionStrategy, Component } from '@angular/core';
import { SectionHost } from './section-host';

@Component({
  selector: 'app-your-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<ng-container #cards />',
  styleUrl: './section-host.css',
})
export class YourDetailsComponent extends SectionHost implements AfterViewInit {
  ngAfterViewInit(): void {
    void this.loadComponentStructure();
  }
}
