/*
 * Declares the GraphQL requests for signing up and in, the account, articles, timelines, usage
 * events, files and the activity feed. Each document carries the type of its answer, written by
 * hand beside the query, so a change to the selected fields has to be made in both places. Aliases
 * such as `user:` decide the key under which an answer arrives. The activity queries are put
 * together from shared pieces of text, so a field added to one piece reaches each query that
 * includes it.
 */
import { type Document, gql } from '@/core/request/document';
import type { Account, ActivityFeed, LoginResult, UserSettings } from '../general/actions';
import { EVENT } from '../pions/tileFields';
import type { FeedArticle, Pion } from '../records';

/** The request layer knows some operations by name: the two social validations and `completeChangeEmail`. */

// Signing up

export type Validation = { validateSignUpData?: boolean | null };

/**
 * This and the two social validations ask the same server field with different arguments, which is
 * why one answer type serves them.
 */
export const ValidateSignUpData: Document<Validation> = gql`
  query ValidateSignUpData($email: String, $password: String) {
    validateSignUpData(email: $email, password: $password)
  }
`;

/**
 * The request layer's name for this is the operation's, `validateFacebookSignUpData`, not the
 * constant's. Renaming the operation means changing it there too.
 */
export const ValidateFacebookSignUpDataQuery: Document<Validation> = gql`
  query validateFacebookSignUpData($facebookToken: String) {
    validateSignUpData(facebookToken: $facebookToken)
  }
`;

export const ValidateGoogleSignUpDataQuery: Document<Validation> = gql`
  query validateGoogleSignUpData($googleTokens: GoogleTokens) {
    validateSignUpData(googleTokens: $googleTokens)
  }
`;

/**
 * The answer has neither an id nor a token; `LoginUser` is what delivers those.
 */
export const SignupUser: Document<{ user: Omit<Account, 'id'> | null }> = gql`
  mutation SignupUser(
    $email: String, $password: String, $firstName: String, $lastName: String,
    $acceptTerms: Boolean, $acceptPrivacy: Boolean, $source: String
  ) {
    user: createUser(
      email: $email, password: $password, firstName: $firstName, lastName: $lastName,
      acceptTerms: $acceptTerms, acceptPrivacy: $acceptPrivacy, source: $source
    ) {
      email firstName lastName acceptTerms acceptPrivacy source
    }
  }
`;

// Signing in

export type SignedInUser = Omit<LoginResult, 'userId' | 'language' | 'checkHomeInvites'> & {
  id: string;
  /**
   * The server sends a record or null here, so this replaces the `language` of `LoginResult`, just
   * as `id` stands in for `userId`.
   */
  language?: { id: string; label: string } | null;
};

/**
 * One mutation serves password, Facebook, Google and Apple. Its variables are all nullable, so a
 * caller sends those of its own way in, and GraphQL treats the omitted ones as arguments that were
 * not given.
 */
export const LoginUser: Document<{ user: SignedInUser | null }> = gql`
  mutation LoginUser(
    $email: String, $password: String, $facebookToken: String, $googleTokens: GoogleTokens, $appleCode: String,
    $firstName: String, $lastName: String, $acceptTerms: Boolean, $acceptPrivacy: Boolean
  ) {
    user: loginUser(
      email: $email, password: $password, facebookToken: $facebookToken, googleTokens: $googleTokens,
      appleCode: $appleCode, firstName: $firstName, lastName: $lastName,
      acceptTerms: $acceptTerms, acceptPrivacy: $acceptPrivacy
    ) {
      id email firstName lastName token language { id label } acceptTerms acceptPrivacy
      image { id url } createdAt homesCount
    }
  }
`;

/**
 * Unlike in the requests above, the email is required: without it GraphQL refuses the request
 * before anything runs.
 */
export const ResetPassword: Document<{ passwordReset: boolean | null }> = gql`
  mutation ResetPassword($email: String!) {
    passwordReset(email: $email)
  }
`;

// The account

type UserAnswer = Document<{ user: Account | null }>;
/**
 * Null is possible both for the answer and for its token, so check both before replacing a token
 * that is held.
 */
type Renewed = { token?: string | null } | null;

/**
 * Of the documents typed `UserAnswer`, this one alone selects `hasPassword`, `createdAt` and
 * `settings`.
 */
export const FetchUser: UserAnswer = gql`
  query FetchUser($id: ID!) {
    user: user(id: $id) { id firstName lastName hasPassword email image { id url } createdAt settings }
  }
`;

/**
 * Sending just `id` and `language` leaves the two acceptances out of the call. An explicit null
 * would be passed on as null, which is not the same.
 */
export const UpdateUser: UserAnswer = gql`
  mutation UpdateUser($id: ID!, $acceptPrivacy: Boolean, $acceptTerms: Boolean, $language: String) {
    user: updateUser(id: $id, acceptPrivacy: $acceptPrivacy, acceptTerms: $acceptTerms, language: $language) {
      id acceptPrivacy acceptTerms language { id label } firstName lastName email image { id url }
    }
  }
`;

/**
 * The operation is called `UpdateUser` like the one above, so the operation name does not tell
 * them apart. Only the id and the names come back: put in place of a known account, the answer
 * would lose the email, the image and the rest.
 */
export const UpdateUserNamesMutation: UserAnswer = gql`
  mutation UpdateUser($id: ID!, $firstName: String, $lastName: String, $known: JSON) {
    user: updateUser(id: $id, firstName: $firstName, lastName: $lastName, known: $known) {
      id firstName lastName
    }
  }
`;

export const UpdateUserImage: UserAnswer = gql`
  mutation UpdateUserImage($id: ID!, $image: ID, $known: JSON) {
    user: updateUser(id: $id, image: $image, known: $known) { id image { id url } }
  }
`;

/**
 * GraphQL insists that `settings` is there but does not look inside a JSON value, so a misspelt
 * key is not refused by the query's types.
 */
export const UpdateUserSettings: Document<{ updateUserSettings: { settings: UserSettings } }> = gql`
  mutation UpdateUserSettings($settings: JSON!) {
    updateUserSettings(settings: $settings) { settings }
  }
`;

export const CheckPassword: Document<{ checkPassword: boolean | null }> = gql`
  mutation checkPassword($password: String) {
    checkPassword(password: $password)
  }
`;

export const ChangeEmail: Document<{ changeEmail: boolean | null }> = gql`
  mutation changeEmail($newEmail: String) {
    changeEmail(newEmail: $newEmail)
  }
`;

export const ChangePasswordMutation: Document<{ changePassword: Renewed }> = gql`
  mutation changePassword($oldPassword: String, $newPassword: String, $newPasswordConfirm: String) {
    changePassword(oldPassword: $oldPassword, newPassword: $newPassword, newPasswordConfirm: $newPasswordConfirm) {
      token
    }
  }
`;

/**
 * The new address is sent again beside the code and the password, so the caller must still have it
 * after `ChangeEmail`.
 */
export const CompleteChangeEmailMutation: Document<{ completeChangeEmail: Renewed }> = gql`
  mutation completeChangeEmail($newEmail: String, $confirmationCode: String, $password: String) {
    completeChangeEmail(newEmail: $newEmail, confirmationCode: $confirmationCode, password: $password) { token }
  }
`;

export const LogoutUser: Document<{ logoutUser: { id: string; email: string } | null }> = gql`
  mutation LogoutUser {
    logoutUser { id email }
  }
`;

export const DeleteUser: Document<{ deleteUser: { id: string } | null }> = gql`
  mutation DeleteUser($id: ID!) {
    deleteUser(id: $id) { id }
  }
`;

export const sendEmail: Document<{ sendEmail: boolean | null }> = gql`
  mutation sendEmail($type: UserEmailType!) {
    sendEmail(type: $type)
  }
`;

// Articles, timelines, usage events and files

export const GeneralFeed: Document<{ generalFeed: FeedArticle[] | null }> = gql`
  query GeneralFeed {
    generalFeed { id title subtitle image { id url mediumUrl } url order hidden createdAt updatedAt orderDate }
  }
`;

/**
 * Fields are selected for `TimelinePion` alone; an entry of another type would arrive as an empty
 * object, without even an id.
 */
export const TimelinesQuery: Document<{ timelines: Pion[] | null }> = gql`
  query timelines($homeId: ID!) {
    timelines(homeId: $homeId) {
      ... on TimelinePion { id type card createdAt ${EVENT} }
    }
  }
`;

/**
 * The argument is spelt `objecttype` and the answer's field `objectType`. GraphQL names are
 * case-sensitive, so neither can be adapted to the other here.
 */
export const CreateEvent: Document<{ createEvent: { id: string } | null }> = gql`
  mutation CreateEvent($type: String, $objecttype: String, $home: ID, $object: JSON) {
    createEvent(type: $type, objecttype: $objecttype, home: $home, object: $object) {
      id type objectType user { id } home { id } admin object createdAt
    }
  }
`;

export const DeleteFile: Document<{ deleteFile: boolean | null }> = gql`
  mutation DeleteFile($id: ID!) {
    deleteFile(id: $id)
  }
`;

// Activity

type ActivityAnswer = Document<{ activity: ActivityFeed | null }>;

/** The device knows few of the folders, and none of the other homes. */
const CARD_INFO =
  'cardInfo { id title image { mediumUrl width height averageColor } placeholderImageSvg backgroundColor }';
/**
 * The text is filled in while the module loads, so `CARD_INFO` has to stand above this, and this
 * above the pieces that include it.
 */
const ENTRY = `id type card home createdAt createdBy { id firstName lastName email role } ${CARD_INFO}`;

const TIP = `
  ${ENTRY} payload read
  ... on TipPion { title content actionType url image { id url tinyUrl smallUrl mediumUrl width height } }
`;

const TODO = `
  ${ENTRY} payload read
  ... on ActionPion { actionType url toScreen pionType pionId image { id url } }
`;

/**
 * An entry gets the common fields and those of the fragment for its type. A type without a
 * fragment here brings the common fields only, so a new kind of entry needs one of its own.
 */
const INFORMATION = `
  ${ENTRY} updatedAt
  ... on PhotoPion { payload title autoCreated photos { id smallUrl url caption description } source }
  ... on BrandPion { title brand model productInfo serial }
  ... on NotePion { title content richContent files { id } source autoCreated }
  ... on UrlPion { payload url title urlTitle preview favicon source autoCreated }
  ... on YouTubePion { payload url title description thumbnailUrl duration urlTitle uploadedBy source }
  ... on TypePlatePion { title aspectRatio caption rotation photo { id remoteKey url smallUrl width height } }
  ... on ReceiptPion {
    title vendor purchasedAt payload source autoCreated
    files {
      id
      ... on ImageFile { url smallUrl width height }
      ... on PDFFile { url pages }
    }
    pages { id url remoteKey smallUrl width height }
  }
  ... on PDFPion {
    title payload autoCreated documentName source
    file { id name pages url smallUrl payload annotations { page caption description bookmarked } }
  }
  ... on TimelinePion { title ${EVENT} }
`;

/**
 * `INFORMATION` has no `read`, so it is added for `new`, while `inbox` goes without. The added
 * `title` also reaches types that have no fragment; where a fragment selects it too, GraphQL
 * merges the two. In `tips`, `autoCreated` comes with `items` but not with `readItems`.
 */
export const Activity: ActivityAnswer = gql`
  query Activity {
    activity {
      count
      items {
        new { count items { ${INFORMATION} read title } }
        todo { count items { ${TODO} } }
        inbox { count items { ${INFORMATION} } }
        tips { count items { ${TIP} autoCreated } readItems { ${TIP} } }
      }
    }
  }
`;

/**
 * It shares its operation name and answer type with the full query but brings numbers only.
 * Whoever stores the answer must keep the lists already known, since their absence does not mean
 * that they are empty.
 */
export const ActivityCountsQuery: ActivityAnswer = gql`
  query Activity {
    activity { count items { todo { count } new { count } inbox { count } tips { count } } }
  }
`;

/**
 * Neither the total count nor the other three groups are in this answer, so it can renew the inbox
 * and nothing else.
 */
export const InboxActivityQuery: ActivityAnswer = gql`
  query Activity {
    activity { items { inbox { count items { ${INFORMATION} } } } }
  }
`;

export const PionsView: Document<{ pionsView: boolean | null }> = gql`
  mutation PionsView($ids: [ID]) {
    pionsView(ids: $ids)
  }
`;

export const DeletePions: Document<{ deletePions: { id: string }[] | null }> = gql`
  mutation DeletePions($ids: [ID]) {
    deletePions(ids: $ids) { id }
  }
`;
