/** Runs a task when the page has nothing else to do. */
export const idle = (task: () => void): void =>
  void ('requestIdleCallback' in window
    ? requestIdleCallback(task, { timeout: 2000 })
    : setTimeout(task, 60));
