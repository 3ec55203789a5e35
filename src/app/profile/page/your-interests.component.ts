import { type AfterViewInit, ChangeDetectionStrategy, Component } from '@angular/core';
import { SectionHost } from './section-host';

@Component({
  selector: 'app-your-interests',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<h2 id="profile-yourInterests">Your interests</h2><ng-container #cards />',
  styleUrl: './section-host.css',
})
export class YourInterestsComponent extends SectionHost implements AfterViewInit {
  ngAfterViewInit(): void {
    void this.loadComponentStructure();
  }
}
