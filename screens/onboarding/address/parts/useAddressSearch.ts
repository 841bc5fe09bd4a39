import { useRef, useState } from 'react';
import { usePending } from '@/auth/kit/usePending';
import { useLatest } from '@/ui/hooks/useLatest';
import { getSuggestionFromAddress } from '../places';
import type { ManualProps } from '../types';
import {
  containsDigits,
  findPredictions,
  findTown,
  getCurrentCityCountry,
  getPredictionInput,
  type Prediction,
  type Town,
} from './predictions';

/** An address without a number is taken at the third attempt, after a warning at each of the first two. */
const TOOLTIP_WARNING_STAGES = { NONE: 'NONE', INPUT: 'INPUT', LARGE_BOX: 'LARGE_BOX' } as const;
type Stage = keyof typeof TOOLTIP_WARNING_STAGES;

type State = {
  value: string;
  suggestions: readonly Prediction[];
  /** That of the street which was chosen. */
  town: Town | null;
  stage: Stage;
  hideTooltip: boolean;
};
const INITIAL: State = { value: '', suggestions: [], town: null, stage: 'NONE', hideTooltip: false };

type Options = Pick<ManualProps, 'onFinish' | 'updateSuggestionAndMetadata' | 'mustBeFound'>;

/** What the address search knows, and what typing, choosing and submitting do to it. */
export function useAddressSearch({ onFinish, updateSuggestionAndMetadata, mustBeFound }: Options) {
  const [state, setState] = useState(INITIAL);
  const [isResolving, run] = usePending();
  const lastSearch = useRef(0);
  const { value, suggestions, town, stage } = state;
  const getValue = useLatest(() => value);
  const change = (changes: Partial<State>) => setState((before) => ({ ...before, ...changes }));

  /** Only the answer to the latest search counts. Without one the list stays as it is. */
  const fetchPredictions = async (input: string) => {
    const search = ++lastSearch.current;
    const found = await findPredictions(input).catch(() => null);
    if (found && search === lastSearch.current) change({ suggestions: found });
  };

  const reset = () => {
    lastSearch.current += 1;
    setState(INITIAL);
  };

  const handleChangeText = (text: string) => {
    if (text) {
      change({ value: text, hideTooltip: true });
      void fetchPredictions(getPredictionInput({ town, value: text }));
    } else {
      lastSearch.current += 1;
      change({ value: text, suggestions: [] });
    }
  };

  /** An address that is not found, or cannot be handed on, leaves the page as it is. */
  const resolve = (description: string, address: string) =>
    run(async (left) => {
      const found = await getSuggestionFromAddress(description);
      if (!found || left.aborted) return;
      const isComplete = found.route && found.streetNumber;
      const suggestion = isComplete ? found : { ...found, route: address, streetNumber: '' };
      try {
        await updateSuggestionAndMetadata(suggestion);
      } catch {
        return;
      }
      if (left.aborted) return;
      onFinish({ suggestion, address });
      reset();
    });

  const handlePressPrediction = (prediction: Prediction) => {
    const { main_text } = prediction.structured_formatting;
    if (containsDigits(main_text)) return resolve(prediction.description, main_text);
    return run(async () => {
      // The cursor waits for the number, which can be typed before the town is known.
      const street = `${main_text} `;
      change({ value: street, hideTooltip: true });
      const found = await findTown(prediction);
      change({ town: found });
      const isOther = found?.city !== town?.city || found?.country !== town?.country;
      const text = getValue() === street ? value : getValue();
      if (isOther && text) void fetchPredictions(getPredictionInput({ town: found, value: text }));
    });
  };

  const handleSubmit = () => {
    if (containsDigits(value)) {
      change({ stage: 'NONE' });
      return resolve([value, town?.city, town?.country].filter(Boolean).join(', '), value);
    }
    if (stage === 'NONE') {
      const spaced = value && !value.endsWith(' ') ? `${value} ` : value;
      return change({ value: spaced, stage: 'INPUT', hideTooltip: false });
    }
    if (stage === 'INPUT') return change({ stage: 'LARGE_BOX', hideTooltip: false });
    change({ stage: 'NONE', hideTooltip: false });
    if (suggestions[0]) return resolve(suggestions[0].description, value);
    if (mustBeFound) return;
    onFinish({ suggestion: null, address: value });
    reset();
  };

  const handleResetCityCountry = () => {
    change({ town: null });
    void fetchPredictions(value);
  };

  return {
    ...state,
    cityLine: getCurrentCityCountry(town),
    isComplete: containsDigits(value),
    isResolving,
    handleChangeText,
    handlePressPrediction,
    handleSubmit,
    handleResetCityCountry,
    hideTooltipNow: () => change({ hideTooltip: true }),
  };
}
