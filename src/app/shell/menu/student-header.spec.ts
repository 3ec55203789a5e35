import { TestBed } from '@angular/core/testing';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { local } from '@app/core/base/storage/text-store';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { of, throwError } from 'rxjs';
import { StudentHeader } from './student-header';

it('shows the student who is signed in, never the one before', async () => {
  const warning = vi.spyOn(console, 'warn').mockReturnValue();
  const studentBaseInfo = { firstName: 'Amara', lastName: '', primaryMobileNumber: '+234 803 123' };
  const getStudentUdid = vi.fn(() => of({ result: { studentBaseInfo } }));
  const signUpService = { getUserPreferences: () => of({}), getStudentUdid };
  TestBed.configureTestingModule({ providers: [{ provide: SignUpService, useValue: signUpService }] });
  const header = TestBed.inject(StudentHeader);
  const shown = () => [header.name(), header.email(), header.phoneNumber()];
  expect(shown()).toEqual(['Hello', '', '']);

  local.set('displayUid', 'amara@example.com');
  await header.refresh();
  expect(shown()).toEqual(['Amara ', 'amara@example.com', '803 123']);

  getStudentUdid.mockReturnValue(throwError(() => new ExpectedFailure('down')) as never);
  await header.refresh();
  expect(shown()).toEqual(['Amara ', 'amara@example.com', '803 123']);

  local.set('displayUid', 'linh@example.com');
  await header.refresh();
  expect(shown()).toEqual(['Hello', '', '']);
  expect(warning).toHaveBeenCalledTimes(2);
});
