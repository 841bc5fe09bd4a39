/** A few kilobytes can unpack to gigabytes. Past the limit, the readers of this thread are told that there is no more. */
export function limitMemory(mostBytes) {
  const grow = WebAssembly.Memory.prototype.grow;
  WebAssembly.Memory.prototype.grow = function (pages) {
    if (this.buffer.byteLength + pages * 65536 > mostBytes)
      throw new RangeError('This file needs too much memory.');
    return grow.call(this, pages);
  };
}
