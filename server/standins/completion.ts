import { readFileSync } from 'node:fs';
import type { Language } from '../messages.ts';

type Topic = Record<Language, { words: string[]; text: string }>;
const topics: Topic[] = JSON.parse(readFileSync(new URL('./answers.json', import.meta.url), 'utf8'));

const NO_ANSWER: Record<Language, string> = {
  en: 'This home server has no question service, so it only knows a little about common things: cleaning, damp, heating, painting, drains and the like. Try a question about one of those.',
  sv: 'Den här hemservern har ingen frågetjänst och vet därför bara lite om vanliga saker: städning, fukt, värme, målning, avlopp och liknande. Prova en fråga om något av det.',
};

const SENSITIVE = /\b(bombs?|bomber|suicide|självmord|porn|porr|drugs|droger|narkotika|guns?|vapen)\b/iu;

const LANGUAGES = ['en', 'sv'] as const;

/** The answer to the topic with the longest word found in the question, in the language of that word. */
function answer(question: string, language: Language): string {
  const text = ` ${question.toLowerCase()} `;
  const found = topics
    .flatMap((topic) =>
      LANGUAGES.flatMap((spoken) => topic[spoken].words.map((word) => ({ word, text: topic[spoken].text }))),
    )
    .filter(({ word }) => new RegExp(`(?<!\\p{L})${word}`, 'u').test(text))
    .sort((a, b) => b.word.length - a.word.length)[0];
  return found?.text ?? NO_ANSWER[language];
}

/** Answers like the text-completion service. The filter's "0" means that a question may be answered. */
export const completionStandIn = async (
  engine: string,
  prompt: string,
  language: Language,
): Promise<Response> => {
  const text = engine.startsWith('content-filter')
    ? SENSITIVE.test(prompt)
      ? '2'
      : '0'
    : `\n\n${answer(prompt, language)}`;
  return Response.json({ choices: [{ text, index: 0, finish_reason: 'stop' }] });
};
