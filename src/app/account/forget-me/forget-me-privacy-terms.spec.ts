/*
 * Checks how the stored first name ends up in the address of the request that has the code mailed.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { local } from '@app/core/base/storage/text-store';
import { ForgetMeprivacyTermsService } from './forget-me-privacy-terms.service';

// Each row holds the stored name and the expected query parameter. Null means that the parameter
// is absent: one that is present but empty would read as an empty string.
it.each([
  ['Amara', 'Amara'],
  // What storage holds as the name of a student whose record has none.
  [undefined, null],
])('has the code mailed to a student called %s', (stored, firstName) => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  // Has to come before the call, since the service reads the name while it builds the address.
  local.set('UserFirstName', stored);
  // Angular's client sends nothing until someone subscribes.
  TestBed.inject(ForgetMeprivacyTermsService).generateOTPEndPoint().subscribe();
  const { request } = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
    url.includes('generate-otp'),
  );
  expect(new URL(request.url, 'http://x').searchParams.get('firstName')).toBe(firstName);
});
