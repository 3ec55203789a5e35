import { courseShareLink } from './share-links';

it('keeps every value of a link intact, whatever the title holds', () => {
  const course = {
    uvoCourseId: 'C7',
    uvoCourseTitle: 'C++ & C# 100%',
    institutionName: 'Aberwyn University',
    uvoInstitutionId: 'I112',
  };
  const link = courseShareLink(course);
  expect(link).toContain('/home/course/C7/%20?');
  expect(link).toContain('=Aberwyn University&');
  expect(Object.fromEntries(new URL(link).searchParams)).toMatchObject({
    courseName: 'C++ & C# 100%',
    institutionId: 'I112',
    adj_t: 'course1',
  });
});
