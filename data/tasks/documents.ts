/*
 * Holds the GraphQL queries and mutations for lists and tasks, each typed with the answer
 * expected. Aliases such as `tasksList: createCrowList` turn the server's names into those of the
 * types. Field sets that several documents need are strings put into the templates, so a change to
 * one reaches every document that uses it. TypeScript does not look inside the templates: a type
 * and the fields asked for have to be kept in step by hand.
 */
import { type Document, gql } from '@/core/request/document';
import type { Task, TasksList, TasksListAccess } from '../records';

// The server calls a task a crow, and a list a crow list.

const HOME = 'home { id title }';
const OWNER = 'owner { id email }';
const CARDS = 'cards { id title }';
const FULL_CARDS = 'cards { id title backgroundColor placeholderImage image { mediumUrl } }';
/**
 * These belong to `CrowTask`, so they are asked for inside `... on CrowTask`; likewise
 * `LIST_FIELDS` inside `... on TasksList`.
 */
const TASK_FIELDS = 'title description tasksList prevTask dueDate reminder done';
const LIST_FIELDS = 'title description color icon image { smallUrl }';
/**
 * It has no `updatedAt`. The two task queries add it themselves, but tasks that arrive within
 * their list come without.
 */
const LISTED_TASK = `id type createdAt ${FULL_CARDS} ${HOME} ${TASK_FIELDS}`;

/**
 * Null is a possible answer in these three, so callers have to check before they use it.
 */
type OfList = { tasksList: TasksList | null };
type OfTask = { task: Task | null };
type OfTasks = { tasks: Task[] | null };

// Lists

export const CrowLists: Document<{ tasksLists: TasksList[] | null }> = gql`
  query CrowLists($homeId: ID, $type: String) {
    tasksLists: crowLists(homeId: $homeId, type: $type) {
      id type createdAt updatedAt ${HOME} ${OWNER}
      ... on TasksList { ${LIST_FIELDS} tasks { ... on CrowTask { ${LISTED_TASK} } } }
    }
  }
`;

/**
 * The home is required here, while the update below can go without one. The tasks come back with
 * `id` and `createdAt` alone.
 */
export const CreateCrowList: Document<OfList> = gql`
  mutation CreateCrowList($home: ID!, $type: String, $payload: JSON) {
    tasksList: createCrowList(home: $home, type: $type, payload: $payload) {
      id type createdAt updatedAt ${HOME}
      ... on TasksList { ${LIST_FIELDS} tasks { id createdAt } }
    }
  }
`;

/**
 * The tasks in this answer are partial: id, folders and list. A title that is absent here says
 * nothing about the stored one, so they cannot stand in for whole tasks.
 */
export const UpdateCrowList: Document<OfList> = gql`
  mutation UpdateCrowList($id: ID!, $home: ID, $payload: JSON, $replaces: JSON) {
    tasksList: updateCrowList(id: $id, home: $home, payload: $payload, replaces: $replaces) {
      id type createdAt updatedAt ${HOME}
      ... on TasksList { ${LIST_FIELDS} tasks { id ${CARDS} ... on CrowTask { tasksList } } }
    }
  }
`;

/**
 * Takes one list by `id` or several by `ids`; the type leaves the answer open.
 */
export const DeleteCrowList: Document<unknown> = gql`
  mutation DeleteCrowList($id: ID, $deleteAllCrows: Boolean, $ids: [ID]) {
    deleteCrowList(id: $id, deleteAllCrows: $deleteAllCrows, ids: $ids) { id }
  }
`;

/**
 * The answer is a bare boolean, so no fields are selected and the new order does not come back.
 */
export const reorderCrowLists: Document<{ reorderCrowLists: boolean | null }> = gql`
  mutation Mutations($crowListIds: [ID], $type: String, $homeId: ID) {
    reorderCrowLists(crowListIds: $crowListIds, type: $type, homeId: $homeId)
  }
`;

export const CreateTemporaryCrowListAccess: Document<{
  createTemporaryCrowListAccess: TasksListAccess | null;
}> = gql`
  mutation CreateTemporaryCrowListAccess($crowListId: ID) {
    createTemporaryCrowListAccess(crowListId: $crowListId) { accessToken crowListPublicUrl expirationTime }
  }
`;

// Tasks

export const Tasks: Document<OfTasks> = gql`
  query Tasks($homeId: ID, $crowListId: ID) {
    tasks: tasks(homeId: $homeId, crowListId: $crowListId) { ... on CrowTask { ${LISTED_TASK} updatedAt } }
  }
`;

/**
 * The one query here that asks for `order`.
 */
export const CardCrows: Document<OfTasks> = gql`
  query CardCrows($card: ID) {
    tasks: cardCrows(card: $card) { ... on CrowTask { ${LISTED_TASK} updatedAt order } }
  }
`;

export const CreateCrow: Document<OfTask> = gql`
  mutation CreateCrow($homeId: ID, $type: String, $cards: JSON, $payload: JSON) {
    task: createCrow(homeId: $homeId, type: $type, cards: $cards, payload: $payload) {
      id type createdAt updatedAt ${CARDS} ${HOME}
      ... on CrowTask { ${TASK_FIELDS} }
    }
  }
`;

/**
 * Home and folders travel as variables of their own beside `payload`. The answer has the full
 * folders, where creating a task returns just their id and title.
 */
export const UpdateTask: Document<OfTask> = gql`
  mutation UpdateTask($id: ID, $homeId: ID, $cards: JSON, $knownCards: [ID], $payload: JSON, $replaces: JSON) {
    task: updateCrow(
      id: $id, homeId: $homeId, cards: $cards, knownCards: $knownCards, payload: $payload, replaces: $replaces
    ) {
      id type createdAt updatedAt ${OWNER} ${FULL_CARDS} ${HOME}
      ... on CrowTask { ${TASK_FIELDS} }
    }
  }
`;

/**
 * GraphQL treats commas as blanks, so the line break before `$ids` is enough. The answer leaves
 * out `type` and the pictures of folders, unlike that of `UpdateTask`.
 */
export const UpdateTasks: Document<OfTasks> = gql`
  mutation UpdateTasks(
    $crowListId: ID, $homeId: ID, $payload: UpdateCrowsPayload, $condition: UpdateCrowsCondition, $today: String
    $ids: [ID]
  ) {
    tasks: updateCrows(
      crowListId: $crowListId, homeId: $homeId, payload: $payload, condition: $condition, today: $today, ids: $ids
    ) {
      id createdAt updatedAt ${CARDS} ${HOME}
      ... on CrowTask { ${TASK_FIELDS} }
    }
  }
`;

export const DeleteTask: Document<unknown> = gql`
  mutation DeleteTask($id: ID) {
    task: deleteCrow(id: $id) { id }
  }
`;

/** Its tasks hold nothing but their `id`. */
export const DeleteTasks: Document<OfTasks> = gql`
  mutation DeleteTasks($crowListId: ID, $homeId: ID, $condition: DeleteCrowsCondition, $ids: [ID]) {
    tasks: deleteCrows(crowListId: $crowListId, homeId: $homeId, condition: $condition, ids: $ids) { id }
  }
`;

/**
 * As with lists, the server answers with a boolean and not with the tasks.
 */
export const ReorderCrows: Document<{ reorderCrows: boolean | null }> = gql`
  mutation ReorderCrows($type: String, $crowIds: [ID], $crowListId: ID, $homeId: ID) {
    reorderCrows(type: $type, crowIds: $crowIds, crowListId: $crowListId, homeId: $homeId)
  }
`;
