/*
 * Turns fields and answers into the nested question format of the application form. A field tree
 * is first flattened into one list, and `questionMaker` derives ids, parents and sequence numbers
 * from the places in it. `sectionForm` does this for one entry of a section, `leadForm` for the
 * flat personal questions. The list must contain the very objects that are later asked about,
 * since places are found by identity.
 */
import type { SamQuestion, SamSectionsForm } from '../../src/wire/application';
import { MARKETING, personalQuestions } from '../enquiry/personal-details';
import type { Student } from '../students';
import { type Entry, fieldsAsked } from './answers';
import type { Field, Section } from './definitions';

const MAX_NAME_CHARS = 40;
const MAX_TEXT_CHARS = 100;

/**
 * The set removes repeats of the same object. Without it, a field that every country opens would
 * be listed once per country.
 */
const childrenOf = ({ choices = [] }: Field): Field[] => [
  ...new Set(choices.flatMap(({ opens = [] }) => opens)),
];

/** Depth first, which is the order on screen. */
const withDescendants = (fields: Field[]): Field[] =>
  fields.flatMap((field) => [field, ...withDescendants(childrenOf(field))]);

/** Builds the questions of a form, which are numbered by their place in `all`. */
function questionMaker({ groupId, name }: Pick<Section, 'groupId' | 'name'>, all: Field[]) {
  // The first field of group 9000 gets '9001'. A copy of a field would not be found, and its index
  // of -1 would give the bare group id.
  const idOf = (field: Field) => String(groupId + all.indexOf(field) + 1);
  return (field: Field, answer: SamQuestion['answer']): SamQuestion => {
    // The first field with a choice that opens this one. Top-level fields have none, and
    // `parentId` is then left out.
    const parent = all.find((one) => childrenOf(one).includes(field));
    return {
      questionId: idOf(field),
      ...(parent && { parentId: idOf(parent) }),
      groupId,
      groupName: name,
      label: field.label,
      mappingField: field.name,
      displayFormat: { value: field.kind },
      displayFlag: Boolean(field.label),
      displaySequence: all.indexOf(field) + 1,
      mandatory: !field.optional,
      answer,
      helpText: field.kind === 'CHECKBOX' ? 'Please tick this box to continue' : 'Please fill this in',
      max_length: MAX_NAME_CHARS,
      maxLength: /^(first|last)_?name$/i.test(field.name) ? MAX_NAME_CHARS : MAX_TEXT_CHARS,
      options: (field.choices ?? []).map(({ value, text, opens = [] }) => ({
        option_value: value,
        option_desc: text,
        option_label: text,
        optionReferenceQuestions: opens.map(idOf),
      })),
      ...(field.kind === 'MULTI_VALUE' && {
        multiValueMapping: { propertyMappings: [{ property: 'country' }] },
      }),
    };
  };
}

/** A section with the answers of one entry. Its ids travel as hidden questions. */
export function sectionForm(section: Section, entry: Entry): SamSectionsForm {
  const { groupId, name, idField } = section;
  // The empty label makes these questions hidden, as `displayFlag` follows from it.
  const ids = (idField ? ['externalId', idField] : []).map((id): Field => ({
    name: id,
    kind: 'TEXT_BOX',
    label: '',
    optional: true,
  }));
  const groups = section.groups.map((fields, index) => (index ? fields : [...fields, ...ids]));
  const own = groups.flat();
  // Numbering covers opened fields too, whether or not the current answers ask for them, so ids
  // stay the same when an answer changes.
  const all = withDescendants(own);
  const asked = fieldsAsked(own, entry);
  const make = questionMaker(section, all);
  // Both hidden questions carry the same value, because `save` stores an entry's id under
  // `externalId` only.
  const answerTo = (field: Field) => entry[ids.includes(field) ? 'externalId' : field.name] ?? '';
  // Fields that the answers do not bring in stay empty. Otherwise the score of one test would also
  // appear under the other tests, whose fields share the name `score`.
  const question = (field: Field) => make(field, asked.includes(field) ? answerTo(field) : '');
  return {
    enquiryForm: {
      sections: [
        {
          sectionName: name,
          groups: groups.map((fields) => ({ groupId, groupName: name, questions: fields.map(question) })),
        },
      ],
      includes: {
        referenceQuestions: all
          .filter((field) => !own.includes(field))
          .map((field) => ({ question: question(field) })),
      },
    },
  };
}

/** The form after the intake: who applies, and how to reach them. */
export function leadForm(student: Student): SamSectionsForm {
  const [groupId, name] = [1000, 'Personal Details'];
  // Radio buttons are sent as select boxes here. The marketing question is the only optional one,
  // and its answer is wrapped in an object.
  const fields = personalQuestions(student).map(({ field, kind, label, options, answer }) => ({
    name: field,
    kind: kind === 'RADIO_BUTTON' ? ('SELECT_BOX' as const) : kind,
    label,
    choices: options,
    optional: field === MARKETING || undefined,
    answer: field === MARKETING ? { acceptSms: answer } : answer,
  }));
  // The same array serves for numbering and for the questions below, so every field is found in
  // it; ids start at 1001.
  const make = questionMaker({ groupId, name }, fields);
  const questions = fields.map((field) => make(field, field.answer));
  return {
    enquiryForm: { sections: [{ sectionName: name, groups: [{ groupId, groupName: name, questions }] }] },
  };
}
