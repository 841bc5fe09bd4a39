import { post, withoutPersonalData } from './outside';

/** What every report carries. */
export type ReportScope = {
  tags?: Record<string, string>;
  level?: 'debug' | 'info' | 'warning' | 'error' | 'fatal';
  release?: string;
  distribution?: string;
  user?: { id: string; language: string } | null;
};
type Details = { tag?: { name: string; value: string } | null; extras?: Record<string, unknown> };

let address = '';
let header = {};
let scope: ReportScope = {};

/**
 * The data source name is a web address with the project's public key as its user and the project's number as its
 * path. Without one, reports go nowhere.
 */
export const startReporting = (dataSourceName: string, initialScope: ReportScope) => {
  scope = initialScope;
  address = '';
  const [, protocol, key, host, project] =
    dataSourceName.match(/^(https?:\/\/)(\w+)(?::\w+)?@(.+)\/(\d+)$/) ?? [];
  if (!project) return;
  address = `${protocol}${host}/api/${project}/envelope/`;
  header = { dsn: `${protocol}${key}@${host}/${project}` };
};

export const setReportUser = (user: ReportScope['user']) => {
  scope = { ...scope, user };
};

/** "at name (file:line:column)" or "name@file:line:column", the newest call last as the service wants it. */
const frames = (stack: unknown) =>
  String(stack ?? '')
    .split('\n')
    .map((line) => line.match(/^\s*(?:at )?(.*?)[ @]*\(?(?:address at )?([^\s(@]+):(\d+):(\d+)\)?$/))
    .filter((match) => match !== null)
    .map(([, name, file, line, column]) => ({
      function: name || '?',
      filename: file?.replace(/[?#].*/, ''),
      lineno: Number(line),
      colno: Number(column),
    }))
    .reverse();

const reportId = () => Array.from({ length: 32 }, () => Math.floor(Math.random() * 16).toString(16)).join('');

/** Sends one report under `title`. Its tag and extras belong to this report only. */
export const captureError = (
  title: string,
  error: { message?: unknown; stack?: unknown },
  { tag, extras }: Details = {},
) => {
  if (!address) return;
  const id = reportId();
  const now = new Date();
  const event = {
    event_id: id,
    timestamp: now.getTime() / 1000,
    platform: 'javascript',
    level: scope.level,
    release: scope.release,
    dist: scope.distribution,
    user: scope.user ?? undefined,
    tags: { ...scope.tags, ...(tag && { [tag.name]: tag.value }) },
    extra: extras,
    exception: {
      values: [
        { type: title, value: String(error.message ?? ''), stacktrace: { frames: frames(error.stack) } },
      ],
    },
  };
  const lines = [
    { ...header, event_id: id, sent_at: now.toISOString() },
    { type: 'event' },
    withoutPersonalData(event),
  ];
  post(address, lines.map((line) => JSON.stringify(line)).join('\n'), 'application/x-envelope');
};
