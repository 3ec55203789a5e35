import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { type AlertContent, Popups } from '../../base/overlay/popups';
import { local } from '../../base/storage/text-store';
import { OipService } from './oip.service';

function setUp() {
  const alerts: AlertContent[] = [];
  const router = { navigate: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      { provide: Router, useValue: router },
      { provide: Popups, useValue: { showAlert: async (content: AlertContent) => alerts.push(content) } },
    ],
  });
  const tap = (text: string) => {
    void alerts
      .at(-1)
      ?.buttons.find((button) => button.text === text)
      ?.handler?.();
  };
  return { service: TestBed.inject(OipService), router, tap };
}

const course = { uvoInstitutionId: 'I1', uvoCourseId: 'C1', opportunityId: 'O1' };

it('leads through the academic questions to the offer flow that the student wanted', async () => {
  const { service, router, tap } = setUp();
  await service.showAlertQues(course, 'DETAILED', 'oip-detail-form', 'logBoth', 'match-me');
  tap('Update now');
  expect(router.navigate).toHaveBeenLastCalledWith(['/oip-from-profile'], {
    queryParams: {
      page_name: 'user-profile',
      form_type: 'ACADEMIC_EDUCATION',
      pause_ques: 'adcademicPausedQuestions',
      navigateTo: 'oip-detail-form',
    },
  });
  service.navigateToOipDetailForm();
  expect(router.navigate).toHaveBeenLastCalledWith(['/home/oip-detail-form'], {
    queryParams: {
      page_name: 'match-me',
      form_type: 'DETAILED',
      institution_id: 'I1',
      course_id: 'C1',
      opportunityId: 'O1',
      skipWelcomeScreen: 'true',
    },
  });
});

it('forgets the offer flow when the student cancels', async () => {
  const { service, router, tap } = setUp();
  local.set('oipQueryParams', '{"courseId":"C9"}');
  await service.showAlertQues(course, 'SUMMARY', 'offer-in-principle', 'applicableGrade');
  tap('Cancel');
  service.navigateToOipInPrinciple();
  expect(router.navigate).toHaveBeenCalledWith(['/home/offer-in-principle'], { queryParams: null });
});
