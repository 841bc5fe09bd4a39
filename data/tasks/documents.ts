import { type Document, gql } from '@/core/request/document';
import type { Task, TasksList } from '../records';

const TASK = `
  id
  cards { id title backgroundColor placeholderImage image { mediumUrl } }
  home { id title }
  title description tasksList dueDate reminder done type createdAt prevTask
`;

export const CrowLists: Document<{ tasksLists: TasksList[] | null }> = gql`
  query CrowLists($homeId: ID, $type: String) {
    tasksLists: crowLists(homeId: $homeId, type: $type) {
      id type createdAt updatedAt
      home { id title }
      owner { id email }
      ... on TasksList {
        title description color icon
        tasks { ... on CrowTask { ${TASK} } }
        image { smallUrl }
      }
    }
  }
`;

export const Tasks: Document<{ tasks: Task[] | null }> = gql`
  query Tasks($homeId: ID, $crowListId: ID) {
    tasks: tasks(homeId: $homeId, crowListId: $crowListId) { ... on CrowTask { ${TASK} updatedAt } }
  }
`;
