/*
 * Holds the GraphQL texts for reading and changing homes, their images, shortcuts and invitations,
 * each with the type of its answer. Shared selections are plain strings that are put into the
 * queries while the module loads, so a selection must stand above whatever uses it. The answer
 * types are written by hand beside the queries: a field added to or taken from a selection needs
 * the same change in its type. Several mutations rename their result to `home`, so that their
 * answers can be read in the same way.
 */
import { type Document, gql } from '@/core/request/document';
import { PICTURE } from '../pions/tileFields';
import type { FeedArticle, HomeInvite, Home as HomeRecord, Tag } from '../records';
import type { HomeAttributes } from './actions';

/** What the app asks the server about homes. Each document is named as its operation, but for one that says so. */

const HOME_FACTS = `
  settings { currency unit timeZone }
  basicInfo { homeType ownership usage partOfSociety }
  property { designation plotSize { unit value } }
  buildingSocietyInfo { societyName societyNumber societyURL }
  roomsAndFloors {
    livingArea { unit value }
    ancillaryArea { unit value }
    totalArea { unit value }
    floors
    basement
    attic
    bedrooms
    bathrooms
    separateWC
    otherRooms
    totalRooms
  }
  construction {
    constructionDate { date granularity }
    foundation
    foundationAdditionalText
    frame
    frameAdditionalText
    facade
    facadeAdditionalText
    roofing
    roofingAdditionalText
    windowType
    windowTypeAdditionalText
    ventilationType
    byManufacturer
    company
    model
  }
  electricity {
    fuseSize
    electricityCompany
    electricityCompanyAdditionalText
    electricityBoxID
    electricityCustomerID
  }
  heatingAndCooling { heatingSystem heatPumpType boilerType stoveType coolingSystem }
  waterAndSewer { waterSource waterSupplier waterHardness { unit value } sewage }
  securityAndInsurance {
    securityCompany
    securityCompanyAdditionalText
    insuranceCompany
    insuranceCompanyAdditionalText
    insuranceCustomerID
    insurancePackage
  }
  mortgage {
    mortgageCompany
    mortgageCompanyAdditionalText
    interestRate
    refinancingDateUpcoming
    refinancingDateFollowing
  }
  valuation { purchasePrice { unit value } purchaseDate { date granularity } }
`;

/**
 * Part of the full home, of a new home and of the answer to `UpdateHome`. A field added here is
 * asked for in all three; one that is needed in a single place belongs in that selection instead.
 */
const HOME_BASICS = `
  id
  title
  apartmentNumber
  addressLine1
  addressLine2
  zipCode
  city
  country
  countryISO
  lat
  lon
  propertyName
  type
  ownershipType
  buildingSociety
  createdAt
  email
  municipality
`;

/**
 * `Homes` and `Home` both use this, so a home has the same fields whether it came in the list or
 * alone. The cover in `image` is asked for apart from `images`, and `orderInHome` is asked for
 * just in the latter. The `... on ImageFile` is needed because the list's declared type is not
 * `ImageFile` itself, so its fields can't be named directly.
 */
const HOME = `
  ${HOME_BASICS}
  language { id label }
  owner { id source firstName lastName }
  image { ${PICTURE} }
  images {
    ... on ImageFile {
      ${PICTURE} caption description
      card { id title createdAt tags { title } image { id } }
      orderInHome
    }
  }
  tags { id title order image { smallUrl mediumUrl } }
  users { id firstName lastName email source image { id url } }
  ${HOME_FACTS}
`;

/** One that is new to this person. */
const NEW_HOME = `
  ${HOME_BASICS}
  owner { id }
  image { ${PICTURE} }
  tags { id title order }
  users { id firstName lastName image { id url } }
`;

/**
 * Shared by the two lists of invitations and by the answer to `ShareHome`, so a freshly sent
 * invitation can join a list that was fetched earlier without lacking fields.
 */
const INVITE = `
  id email firstName expirationTime
  home { id title image { largeUrl } }
  inviteOwner { email firstName lastName }
`;

export const Homes: Document<{ homes: HomeRecord[] }> = gql`query Homes { homes { ${HOME} } }`;

/**
 * The answer can be null for an id without a home. The epics turn that into `home.error` and don't
 * store an empty home.
 */
export const Home: Document<{ home: HomeRecord | null }> = gql`
  query Home($id: ID) { home(id: $id) { ${HOME} } }
`;

/**
 * `attributes` and `utilityCompanies` have no selection of their own, so they arrive whole, as the
 * server made them. The optional marks matter: the options, or either part of them, may be absent.
 */
export const HomeOptions: Document<{
  homeOptions?: { attributes?: HomeAttributes; utilityCompanies?: unknown } | null;
}> = gql`
  query HomeOptions($id: ID) {
    homeOptions(id: $id) { attributes utilityCompanies }
  }
`;

export const PendingShareHomeInvites: Document<{ pendingShareHomeInvites: HomeInvite[] }> = gql`
  query PendingShareHomeInvites {
    pendingShareHomeInvites {
      ${INVITE}
    }
  }
`;

/**
 * A missing `homeFeed` counts as an empty feed and not as a failure: the epics answer it with
 * `homeFeeds.success` and an empty list.
 */
export const HomeFeed: Document<{ homeFeed?: FeedArticle[] | null }> = gql`
  query HomeFeed($homeId: ID) {
    homeFeed(homeId: $homeId) {
      id
      title
      subtitle
      image { id url mediumUrl }
      url
      order
      hidden
      createdAt
      updatedAt
      orderDate
      home
      actionType
      value
      subType
    }
  }
`;

/**
 * The whole answer may be null, not just its field, so it has to be checked before `reorderHomes`
 * is read. Null counts as a failure, and the homes go back to their former order.
 */
export const ReorderHomes: Document<{ reorderHomes: boolean } | null> = gql`
  mutation ReorderHomes($homeIds: [ID]) { reorderHomes(homeIds: $homeIds) }
`;

/**
 * The answer is a partial home: `NEW_HOME` has no `images`, no `language` and none of the sections
 * such as `electricity`. Even the `settings` that are sent along don't come back. Whoever reads a
 * home that was just created must allow for their absence until the full one has been fetched.
 */
export const CreateHome: Document<{ home: HomeRecord | null }> = gql`
  mutation CreateHome(
    $title: String
    $addressLine1: String
    $addressLine2: String
    $zipCode: String
    $city: String
    $country: String
    $countryISO: String
    $propertyName: String
    $lat: String
    $lon: String
    $settings: JSON
  ) {
    home: createHome(
      title: $title
      addressLine1: $addressLine1
      addressLine2: $addressLine2
      zipCode: $zipCode
      city: $city
      country: $country
      countryISO: $countryISO
      propertyName: $propertyName
      lat: $lat
      lon: $lon
      settings: $settings
    ) {
      ${NEW_HOME}
    }
  }
`;

/**
 * A section of the home appears three times, as a variable, as an argument and in `HOME_FACTS`;
 * one that lacks the last would be saved but not come back. The answer leaves out `images`,
 * `tags`, `users` and `language`, so it has to be merged into the stored home: put in its place,
 * it would drop them.
 */
export const UpdateHome: Document<{ home: HomeRecord }> = gql`
  mutation UpdateHome(
    $id: ID
    $title: String
    $apartmentNumber: String
    $addressLine1: String
    $addressLine2: String
    $zipCode: String
    $city: String
    $country: String
    $countryISO: String
    $type: JSON
    $ownershipType: String
    $propertyName: String
    $buildingSociety: String
    $municipality: String
    $basicInfo: JSON
    $settings: JSON
    $property: JSON
    $buildingSocietyInfo: JSON
    $roomsAndFloors: JSON
    $construction: JSON
    $electricity: JSON
    $heatingAndCooling: JSON
    $waterAndSewer: JSON
    $securityAndInsurance: JSON
    $mortgage: JSON
    $valuation: JSON
    $known: JSON
  ) {
    home: updateHome(
      id: $id
      title: $title
      apartmentNumber: $apartmentNumber
      addressLine1: $addressLine1
      addressLine2: $addressLine2
      zipCode: $zipCode
      city: $city
      country: $country
      countryISO: $countryISO
      type: $type
      ownershipType: $ownershipType
      propertyName: $propertyName
      buildingSociety: $buildingSociety
      municipality: $municipality
      basicInfo: $basicInfo
      settings: $settings
      property: $property
      buildingSocietyInfo: $buildingSocietyInfo
      roomsAndFloors: $roomsAndFloors
      construction: $construction
      electricity: $electricity
      heatingAndCooling: $heatingAndCooling
      waterAndSewer: $waterAndSewer
      securityAndInsurance: $securityAndInsurance
      mortgage: $mortgage
      valuation: $valuation
      known: $known
    ) {
      ${HOME_BASICS}
      owner { id }
      image { ${PICTURE} }
      ${HOME_FACTS}
    }
  }
`;

/** The answers about a new home. To the server this is an "UpdateHome" like the one above. */
export const UpdateHomeProperties: Document<{ home: { id: string } }> = gql`
  mutation UpdateHome(
    $id: ID
    $type: JSON
    $ownershipType: String
    $ownershipTiming: JSON
    $peopleInHome: Boolean
    $otherProperties: JSON
    $apartmentNumber: String
    $known: JSON
  ) {
    home: updateHome(
      id: $id
      type: $type
      ownershipType: $ownershipType
      ownershipTiming: $ownershipTiming
      peopleInHome: $peopleInHome
      otherProperties: $otherProperties
      apartmentNumber: $apartmentNumber
      known: $known
    ) {
      id
    }
  }
`;

/**
 * Calls the same `updateHome` field as the documents above, but asks for the cover alone. The
 * answer is typed as a home although it carries just `id` and `image`; other fields are absent
 * because they weren't asked for, not because they are empty.
 */
export const UpdateHomeImage: Document<{ home: HomeRecord }> = gql`
  mutation UpdateHomeImage($id: ID!, $image: ID, $known: JSON) {
    home: updateHome(id: $id, image: $image, known: $known) {
      id
      image { ${PICTURE} }
    }
  }
`;

/**
 * The result is renamed to `updateHomeTags`, which is also the field that the success action
 * carries. It has no id of the home, so that must be kept from the request.
 */
export const UpdateHomeTags: Document<{ updateHomeTags: { tags: Tag[] } }> = gql`
  mutation UpdateHomeTags($id: ID, $tags: JSON, $knownTags: [ID]) {
    updateHomeTags: updateHome(id: $id, tags: $tags, knownTags: $knownTags) {
      tags { id title order image { smallUrl mediumUrl } }
    }
  }
`;

/**
 * The answer is the invitation, not the home, and it doesn't ask for the home's members.
 */
export const ShareHome: Document<{ shareHome: HomeInvite }> = gql`
  mutation ShareHome($homeId: ID, $email: String, $firstName: String) {
    shareHome(homeId: $homeId, email: $email, firstName: $firstName) {
      ${INVITE}
    }
  }
`;

/**
 * The id is required here, unlike in `UpdateHome`: a request without one fails as invalid before
 * anything is deleted.
 */
export const DeleteHome: Document<{ home: { id: string } | null }> = gql`
  mutation DeleteHome($id: ID!) { home: deleteHome(id: $id) { id } }
`;

/**
 * Takes both the home and the member, the same two values that `leaveHome.fetch` carries. The
 * answer confirms with an id and brings no new list of members.
 */
export const removeUserFromHome: Document<{ home: { id: string } | null }> = gql`
  mutation removeUserFromHome($id: ID!, $userId: ID!) {
    home: removeUserFromHome(id: $id, userId: $userId) { id }
  }
`;

/**
 * The answer has the home's tags as a list, not just the new one, but neither their images nor the
 * home's id. The caller has to remember which home it asked for, since another may be in view by
 * the time the answer arrives.
 */
export const CreateShortcut: Document<{ createUserHomeTag: { tags: Tag[] } }> = gql`
  mutation CreateShortcut($home: ID, $tag: ID) {
    createUserHomeTag(home: $home, tag: $tag) { tags { id title order } }
  }
`;

/**
 * Answers in the same shape as `CreateShortcut`, with the tags that remain, so both outcomes can
 * be stored alike.
 */
export const DeleteShortcut: Document<{ deleteUserHomeTag: { tags: Tag[] } }> = gql`
  mutation DeleteShortcut($home: ID, $tag: ID) {
    deleteUserHomeTag(home: $home, tag: $tag) { tags { id title order } }
  }
`;

/** Those that wait for the person; `PendingShareHomeInvites` are those that went out from their homes. */
export const ShareHomeInvites: Document<{ shareHomeInvites: HomeInvite[] | null }> = gql`
  query ShareHomeInvites {
    shareHomeInvites {
      ${INVITE}
    }
  }
`;

/**
 * Null can occur at two levels, the result and the home within it, and both need a check. The home
 * has the fields of a newly created one, so it too is partial.
 */
export const AcceptShareHomeInvite: Document<{ acceptShareHomeInvite: { home: HomeRecord | null } | null }> =
  gql`
  mutation AcceptShareHomeInvite($inviteId: ID) {
    acceptShareHomeInvite(inviteId: $inviteId) {
      home { ${NEW_HOME} }
    }
  }
`;

/**
 * The result is a plain boolean, which is why no selection follows the call.
 */
export const DeclineShareHomeInvite: Document<{ declineShareHomeInvite: boolean | null }> = gql`
  mutation DeclineShareHomeInvite($inviteId: ID) { declineShareHomeInvite(inviteId: $inviteId) }
`;

/**
 * Just the id comes back, so the picture's own data must come from what the app already holds.
 */
export const AddToHomeImages: Document<{ home: { id: string } }> = gql`
  mutation AddToHomeImages($home: ID!, $image: ID) {
    home: addToHomeImages(home: $home, image: $image) { id }
  }
`;

/**
 * As with adding, the answer doesn't say which images are left; the stored list has to be changed
 * from the request.
 */
export const deleteFromHomeImages: Document<{ home: { id: string } }> = gql`
  mutation deleteFromHomeImages($home: ID!, $image: ID) {
    home: deleteFromHomeImages(home: $home, image: $image) { id }
  }
`;

/**
 * Sends ids alone, although `homeImages.reorderAll` carries whole images in `items`. The ids
 * include the cover, which the app stores apart from the other images. The answer doesn't return
 * the resulting order, so the app keeps its own or restores the former one on failure.
 */
export const ReorderHomeImages: Document<{ reorderHomeImages: boolean | null }> = gql`
  mutation ReorderHomeImages($homeId: ID, $imageIds: [ID], $knownImageIds: [ID]) {
    reorderHomeImages(homeId: $homeId, imageIds: $imageIds, knownImageIds: $knownImageIds)
  }
`;
