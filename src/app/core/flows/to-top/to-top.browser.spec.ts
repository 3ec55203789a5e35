import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { EventSubjects } from '../../base/event-bus/event-subjects';
import { ToTopIconComponent } from './to-top-icon.component';
import { VisibilityService } from '../../base/visibility/visibility.service';

@Component({
  imports: [ToTopIconComponent],
  template: `
    <div style="height: 300px; overflow: auto">
      <div style="height: 3000px"></div>
      <p>The end</p>
    </div>
    <app-to-top-icon />
  `,
})
class LongPage {}

it('says whether an element is in sight, each change once', async () => {
  const page = TestBed.configureTestingModule({
    providers: [provideIonicAngular({ mode: 'md' })],
  }).createComponent(LongPage).nativeElement as HTMLElement;
  const end = page.querySelector('p') as HTMLElement;
  const seen: boolean[] = [];
  const listening = TestBed.inject(VisibilityService)
    .elementInSight(end)
    .subscribe((visible) => seen.push(visible));
  await expect.poll(() => seen).toEqual([false]);
  end.scrollIntoView();
  await expect.poll(() => seen).toEqual([false, true]);
  end.parentElement?.scrollTo(0, 0);
  await expect.poll(() => seen).toEqual([false, true, false]);
  listening.unsubscribe();
});

it('scrolls the page that was entered last', async () => {
  TestBed.configureTestingModule({ providers: [provideIonicAngular({ mode: 'md' })] });
  const fixture = TestBed.createComponent(LongPage);
  await fixture.whenStable();
  const button = fixture.nativeElement.querySelector('button') as HTMLButtonElement;
  button.click();
  const scrollToTop = vi.fn();
  TestBed.inject(EventSubjects).topScroll.next({ scrollToTop });
  button.click();
  expect(scrollToTop).toHaveBeenCalledExactlyOnceWith(500);
});
