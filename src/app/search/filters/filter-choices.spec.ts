/*
 * Pins down the edge cases of the filter helpers: the order of topics, countries with different id
 * fields, and amenities that are known only by label.
 */
import {
  amenitySwitches,
  chosenAmenities,
  chosenTopicsFirst,
  countryChips,
  countryGroup,
  topicGroup,
} from './filter-choices';

const criteria = { subject_keyword: '', subjects: [] };

it('moves chosen topics from beyond the first ten to the front, the last one first', () => {
  const keywordsList = Array.from({ length: 25 }, (_, index) => `T${index}`);
  // T3 is already among the first ten and stays. T12 moves to the front, then T20 moves before it;
  // 'unknown' is not an option and is not added.
  const group = topicGroup({ keywordsList }, { ...criteria, topic: ['T3', 'T12', 'unknown', 'T20'] });
  const { optionsList } = chosenTopicsFirst(group);
  expect(optionsList.slice(0, 3)).toEqual(['T20', 'T12', 'T0']);
  expect(optionsList).toHaveLength(25);
});

it('finds the countries in force under either of their ids', () => {
  const country = [{ country_id: 'CA' }, { destination_country_id: 'IE' }];
  expect(countryChips(countryGroup({}, { ...criteria, country })).chosen).toEqual(['CA', 'IE']);
});

it('returns untouched amenities as they were opened, and nothing for an unknown one', () => {
  const options = ['Internships available?', 'Scholarships available?', 'Sea view?'].map((option_value) => ({
    option_value,
    option_id: '',
  }));
  const switches = amenitySwitches(options, { internship: 'Y', scholarship: [], onCampusAccommodation: 'Y' });
  // "Sea view?" gets a switch but belongs to no field, so it is missing from the result. So is the
  // accommodation value, because no option offers it.
  expect(switches).toHaveLength(3);
  expect(chosenAmenities(switches)).toEqual({ internship: 'Y', scholarship: [] });
});
