/** Hints in the empty field. A home server without a question service knows something about each of them. */
export const QUESTION_PLACEHOLDERS = [
  'How do I get my dishwasher to stop leaving white spots on the glasses?',
  'Why does my washing machine smell, and how do I clean it?',
  'What is the best way to get rid of mould in the bathroom?',
  'How many smoke alarms do I need in a house with two floors?',
  'How can I lower my heating bill without feeling cold?',
  'What should I do before I paint a wall that has been patched?',
  'How do I clear a blocked drain without using chemicals?',
  'Why is my kitchen tap dripping, and can I mend it myself?',
  'How do I get the moss out of my lawn for good?',
  'How do I remove a red wine stain from a light carpet?',
  'What should I look for when I am buying a house from the sixties?',
  'How do I keep the pipes in our summer cottage safe in winter?',
  'What is the easiest way to clean burnt grease out of an oven?',
  'Can I hide a scratch in a parquet floor without sanding it?',
  'Write me a checklist for the viewing of a house that is for sale.',
  'Give me five ways to save energy in an old wooden house.',
];
