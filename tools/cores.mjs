import { availableParallelism, totalmem } from 'node:os';

/** A compiler or a browser takes about this much for each core that it keeps busy. */
const BYTES_PER_CORE = 2.5e9;

// Zero, or a huge number, where no container limits the memory.
const memoryBytes = Math.min(totalmem(), process.constrainedMemory() || Infinity);

/** How many cores this machine can keep busy without running out of memory. */
export const CORES = Math.max(1, Math.min(availableParallelism(), Math.floor(memoryBytes / BYTES_PER_CORE)));

let free = CORES;
const waiting = [];

function startWhatFits() {
  for (const step of [...waiting]) {
    if (step.cores > free) return;
    waiting.shift();
    free -= step.cores;
    step.start();
  }
}

/** Runs `work` once that many cores are free: in the order of the calls, or before all that wait if it is `urgent`. */
export async function onCores(wanted, work, { urgent = false } = {}) {
  const cores = Math.min(wanted, CORES);
  await new Promise((start) => {
    waiting[urgent ? 'unshift' : 'push']({ cores, start });
    startWhatFits();
  });
  try {
    return await work();
  } finally {
    free += cores;
    // Later, so that a step that follows from this one is in the queue by then.
    setImmediate(startWhatFits);
  }
}
