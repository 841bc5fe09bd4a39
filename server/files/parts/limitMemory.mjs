/** Room for a picture of 50 million points, the finest ordinary setting of a phone. */
const MOST_BYTES = 768 * 1024 * 1024;

/** A few kilobytes can unpack to gigabytes. Past the limit, the readers of this thread are told that there is no more. */
export function limitMemory() {
  const grow = WebAssembly.Memory.prototype.grow;
  WebAssembly.Memory.prototype.grow = function (pages) {
    if (this.buffer.byteLength + pages * 65536 > MOST_BYTES)
      throw new RangeError('This file needs too much memory.');
    return grow.call(this, pages);
  };
}
