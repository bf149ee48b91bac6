/** One element a colour: a new text replaces the one on show and starts its time again. */
function toaster(id: string, colour: string, ms: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const make = () => {
    const box = Object.assign(document.createElement('div'), { id, className: `toast ${colour}` });
    box.setAttribute('role', 'status');
    return document.body.appendChild(box);
  };
  return (text: string): void => {
    const box = document.getElementById(id) ?? make();
    box.textContent = text;
    box.classList.add('on');
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(hide, ms);
    };
    const hide = () => {
      // A tab in the background has not been read yet.
      if (document.hidden) document.addEventListener('visibilitychange', wait, { once: true });
      else box.classList.remove('on');
    };
    wait();
  };
}

export const authToast = toaster('authToast', 'dark', 1600);
export const qzToast = toaster('qztoast', 'blue', 1900);
