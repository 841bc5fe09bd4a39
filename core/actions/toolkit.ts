const ActionType = { REQUEST: 'REQUEST', SUCCESS: 'SUCCESS', FAILURE: 'FAILURE' } as const;

type Fields = Record<string, unknown>;

export type ActionFamily<Args extends unknown[] = unknown[], Payload = unknown> = {
  BASE_TYPE: string;
  REQUEST: string;
  SUCCESS: string;
  FAILURE: string;
  requestPayloadCreator: (...args: Args) => Payload;
};

// biome-ignore lint/suspicious/noExplicitAny: a family without a payload creator takes whatever its caller sends
type AnyFamily = ActionFamily<any, any>;

const firstArgument = (...args: unknown[]) => (args[0] === undefined ? {} : args[0]);

function createActionCreatorFlat<Args extends unknown[], Payload>(
  prefix: string,
  name: string,
  requestPayloadCreator: (...args: Args) => Payload,
): ActionFamily<Args, Payload> {
  const BASE_TYPE = `${prefix}/${name}`;
  return {
    BASE_TYPE,
    REQUEST: `${BASE_TYPE}/${ActionType.REQUEST}`,
    SUCCESS: `${BASE_TYPE}/${ActionType.SUCCESS}`,
    FAILURE: `${BASE_TYPE}/${ActionType.FAILURE}`,
    requestPayloadCreator,
  };
}

type FamilyMaker = {
  // biome-ignore lint/suspicious/noExplicitAny: without a payload creator the first argument is the payload
  (name: string): ActionFamily<any[], any>;
  <Args extends unknown[], Payload>(
    name: string,
    requestPayloadCreator: (...args: Args) => Payload,
  ): ActionFamily<Args, Payload>;
};

export const createActionCreator = (prefix: string) =>
  ((name: string, requestPayloadCreator = firstArgument) =>
    createActionCreatorFlat(prefix, name, requestPayloadCreator)) as FamilyMaker;

export const requestAction =
  <Args extends unknown[], Payload>(family: ActionFamily<Args, Payload>) =>
  (...args: Args) => ({
    type: family.REQUEST,
    baseType: family.BASE_TYPE,
    payload: family.requestPayloadCreator(...args),
    actionType: ActionType.REQUEST,
  });

export const success = (family: AnyFamily, fixedPayload?: Fields) => (payload?: Fields) => ({
  type: family.SUCCESS,
  baseType: family.BASE_TYPE,
  payload: { ...fixedPayload, ...payload },
  error: null,
  actionType: ActionType.SUCCESS,
});

export const failure =
  (family: AnyFamily, fixedPayload: Fields = {}) =>
  (error?: unknown) => ({
    type: family.FAILURE,
    baseType: family.BASE_TYPE,
    payload: fixedPayload,
    error,
    actionType: ActionType.FAILURE,
  });
