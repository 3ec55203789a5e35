import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { SignOutHooks } from '@app/core/base/event-bus/on-sign-out';
import { UiUtilService } from '@app/core/ui-util.service';
import { UtilityService } from '@app/core/utility.service';

it('leaves nothing of a student in the event subjects and the facades, at every sign-out', async () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideRouter([])] });
  const [uiUtil, utilityService] = [TestBed.inject(UiUtilService), TestBed.inject(UtilityService)];
  for (const student of ['first', 'second']) {
    uiUtil.likedSubject.next('shortlist');
    uiUtil.passingInstitutionNames.value.push({ institutionId: 'I1', institutionName: student });
    utilityService.oipFailureCheck = 'fromOipFailure';

    await TestBed.inject(SignOutHooks).run();

    expect(uiUtil.likedSubject.value).toBe('');
    expect(uiUtil.passingInstitutionNames.value).toEqual([]);
    expect(utilityService.oipFailureCheck).toBe('');
  }
});
