/*
 * Holds the GraphQL texts with which suggestions are read and dismissed. The epics pick a document
 * and build its variables, so a variable renamed here has to be renamed in the epic that fills it.
 * The reads all answer under the one field `suggestions`, which lets the epics unpack them alike.
 * The selected fields decide which optional parts of a `Suggestion` are filled in.
 */
import { type Document, gql } from '@/core/request/document';
import type { Suggestion } from './actions';

export type SuggestionsDocument = Document<{ suggestions: Suggestion[] | null }>;

/**
 * The default of 10 holds only when `first` is left out; the epics send a count with each search,
 * 20 if none was given. `$contains` is left out when the beginning has to match.
 */
export const SearchTagsSuggestionsQuery: SuggestionsDocument = gql`
  query Suggestions($first: Int = 10, $type: suggestionsType, $query: String!, $context: JSON, $contains: Boolean) {
    suggestions(first: $first, type: $type, query: $query, context: $context, contains: $contains) {
      id title
      image { id averageColor width height mediumUrl }
      placeholderImageSvg backgroundColor
      tags { id title }
      pions { type }
    }
  }
`;

export const TitleSuggestionsQuery: SuggestionsDocument = gql`
  query Suggestions($type: suggestionsType, $title: String, $context: JSON) {
    suggestions(type: $type, title: $title, context: $context) {
      id title tags { id title } placeholderImageSvg backgroundColor
    }
  }
`;

/**
 * Without `payload` a suggested item would have no `_key` to be dismissed by.
 */
export const PionSuggestionsQuery: SuggestionsDocument = gql`
  query Suggestions($type: suggestionsType, $pionType: String, $context: JSON) {
    suggestions(type: $type, pionType: $pionType, context: $context) { id title payload }
  }
`;

export const SpecialCasesSuggestionsQuery: SuggestionsDocument = gql`
  query Suggestions($type: suggestionsType, $context: JSON, $multilang: Boolean) {
    suggestions(type: $type, context: $context, multilang: $multilang) { id title }
  }
`;

export const PriorityTitlesSuggestionsQuery: SuggestionsDocument = gql`
  query Suggestions($first: Int = 10, $type: suggestionsType, $context: JSON) {
    suggestions(first: $first, type: $type, context: $context) { id title placeholderImageSvg backgroundColor }
  }
`;

export const SearchTitlesSuggestionsQuery: SuggestionsDocument = gql`
  query Suggestions($first: Int = 10, $type: suggestionsType, $context: JSON, $query: String, $contains: Boolean) {
    suggestions(first: $first, type: $type, query: $query, context: $context, contains: $contains) {
      id title placeholderImageSvg backgroundColor
    }
  }
`;

/**
 * `$query` may not be null, so a request for tags without a text has to send an empty one.
 */
export const SuggestionTagsQuery: SuggestionsDocument = gql`
  query Suggestions($first: Int, $type: suggestionsType, $query: String!, $context: JSON, $contains: Boolean) {
    suggestions(first: $first, type: $type, query: $query, context: $context, contains: $contains) {
      id title backgroundColor cardCount placeholderImage image { mediumUrl }
    }
  }
`;

/**
 * The alias gives the answer of `productBrands` the field name that the shared type and the
 * success action expect.
 */
export const BrandSuggestionsQuery: SuggestionsDocument = gql`
  query Queries($query: String) {
    suggestions: productBrands(query: $query) { id title }
  }
`;

/**
 * There is no variable for the kind of item: `pionType` stays in the app, where the reducer needs
 * it.
 */
export const DismissSuggestionsMutation: Document<{ dismissSuggestions: boolean | null }> = gql`
  mutation dismissSuggestions($homeId: ID!, $suggestions: [String]) {
    dismissSuggestions(homeId: $homeId, suggestions: $suggestions)
  }
`;

export const OnBoardingSuggestionsQuery: SuggestionsDocument = gql`
  query Suggestions($context: JSON, $type: suggestionsType, $mode: onBoardingModes) {
    suggestions(context: $context, type: $type, mode: $mode) { id title }
  }
`;
