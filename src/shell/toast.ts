/** One element a colour: a new text replaces the one on show and starts its time again. */
function toaster(id: string, colour: string, ms: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (text: string): void => {
    let box = document.getElementById(id);
    if (!box) {
      box = document.createElement('div');
      box.id = id;
      box.className = `toast ${colour}`;
      box.setAttribute('role', 'status');
      document.body.append(box);
    }
    const shown = box;
    shown.textContent = text;
    shown.classList.add('on');
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(hide, ms);
    };
    const hide = () => {
      // A tab in the background has not been read yet.
      if (document.hidden) document.addEventListener('visibilitychange', wait, { once: true });
      else shown.classList.remove('on');
    };
    wait();
  };
}

export const authToast = toaster('authToast', 'dark', 1600);
export const qzToast = toaster('qztoast', 'blue', 1900);
