import { TestBed } from '@angular/core/testing';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { of, Subject, throwError } from 'rxjs';
import { wait } from '../../base/async/wait';
import { local } from '../../base/storage/text-store';
import { SignUpService } from './sign-up.service';
import { StudentDetails } from './student-details';

const record = (firstName: string) => ({
  result: { studentBaseInfo: { firstName, lastName: '', primaryMobileNumber: '+234 803 123' } },
});

function setUp() {
  const getStudentUdid = vi.fn(() => of(record('Amara')));
  const signUpService = { getUserPreferences: () => of({}), getStudentUdid };
  TestBed.configureTestingModule({ providers: [{ provide: SignUpService, useValue: signUpService }] });
  const details = TestBed.inject(StudentDetails);
  const shown = () => [...details.names(), details.email(), details.phoneNumber()];
  return { details, getStudentUdid, shown };
}

it('has the student who is signed in, never the one before', async () => {
  const warning = vi.spyOn(console, 'warn').mockReturnValue();
  const { details, getStudentUdid, shown } = setUp();
  local.set('displayUid', 'amara@example.com');
  await details.refresh();
  expect(shown()).toEqual(['Amara', 'amara@example.com', '803 123']);

  getStudentUdid.mockReturnValue(throwError(() => new ExpectedFailure('down')) as never);
  await details.refresh();
  expect(shown()).toEqual(['Amara', 'amara@example.com', '803 123']);

  local.set('displayUid', 'linh@example.com');
  await details.refresh();
  expect(shown()).toEqual(['', '']);
  expect(warning).toHaveBeenCalledTimes(2);
});

it('keeps a name that was changed while the old one was still loading', async () => {
  const { details, getStudentUdid } = setUp();
  const slow = new Subject<ReturnType<typeof record>>();
  getStudentUdid.mockReturnValueOnce(slow as never);
  local.set('displayUid', 'amara@example.com');
  const loaded = details.refresh();
  await wait();
  getStudentUdid.mockReturnValue(of(record('Ama')));
  await details.record.save(async () => undefined);
  slow.next(record('Amara'));
  slow.complete();
  await loaded;
  expect([details.names(), local.get('UserFirstName')]).toEqual([['Ama'], 'Ama']);
});

it('keeps the newer name when the older of two reads answers last', async () => {
  const { details, getStudentUdid, shown } = setUp();
  const slow = new Subject<ReturnType<typeof record>>();
  getStudentUdid.mockReturnValueOnce(slow as never);
  local.set('displayUid', 'amara@example.com');
  const older = details.refreshRecord();
  await wait();
  getStudentUdid.mockReturnValue(of(record('Ama')));
  await details.refreshRecord();
  slow.next(record('Amara'));
  await older;
  expect(shown()[0]).toBe('Ama');
});
