import { SetupError } from './errors.ts';

/** Why a port could not be had, in words. `setting` is the name that chooses the port. Other errors stay as they are. */
export function explainListenError(
  error: NodeJS.ErrnoException,
  setting: string,
  port: number,
  host: string,
) {
  if (error.code === 'EADDRINUSE')
    return new SetupError(
      `Port ${port} is taken: stop the program that uses it, or set ${setting} to another.`,
    );
  if (error.code === 'EACCES')
    return new SetupError(`Port ${port} is not open to this user: set ${setting} to another, above 1023.`);
  if (error.code === 'EADDRNOTAVAIL' || error.syscall === 'getaddrinfo')
    return new SetupError(
      `"${host}" is no address of this machine: set HOST to one that is, or leave it out.`,
    );
  return error;
}
