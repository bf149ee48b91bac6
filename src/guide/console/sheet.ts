import { esc } from '../../base/text';
import { APP_VER } from '../../base/version';
import { act, CHECKED } from '../../shell/act';
import { button, sheetHead, titled } from '../../shell/markup';
import { app } from '../app';
import type { Guide } from '../main';
import { isSeen } from '../seen';
import type { GuideModule } from '../types';

const ID = 'jvGmOv';
const TITLE = 'GM 管理台';
const close = act('closeOverlay', ID);

const guide = () => (globalThis as { jvGuide?: Guide }).jvGuide;

export const closeSheet = (): void => app.closeOverlay(ID);

export function openSheet(): void {
  // A tour that leaves the page free would lie over the console.
  guide()?.stop();
  app.openSheet({ id: ID, label: TITLE, markup: '' });
  drawSheet();
}

/** Does nothing while the console is closed. */
export function drawSheet(): void {
  const sheet = document.querySelector(`#${ID} > .sheet`);
  if (!sheet) return;
  const tours = guide()?.mods;
  const forgetAll = (tours ?? []).map(({ id }) => `${act('jvGuide.unsee', id)};`).join('');
  app.paint(
    sheet,
    `${sheetHead(TITLE, close)}
    <p class="note">私有版专用 · 版本 ${APP_VER} · 当前学段 ${esc(app.getStage())}</p>
    <p class="lab">一次性板块</p>${tours?.map(row).join('') ?? '<p class="note">引导模块未加载</p>'}
    <label class="row">${titled('注册后自动播放引导', '新用户注册完点「开始学习」进首页时自动弹一次')}
      <input type="checkbox" ${guide()?.autoOn() ? 'checked' : ''} onchange="${act('jvGuide.setAuto', CHECKED)}"></label>
    ${button('清空引导状态（全部重置为未看过）', forgetAll + act('jvGmSync'), 'warn')}`,
  );
}

function row(tour: GuideModule): string {
  const { id, title, desc } = tour;
  const badge = isSeen(tour) ? '<span class="tag seen">已看过</span>' : '<span class="tag new">未看过</span>';
  return `<section class="tour"><h3>${esc(title)} ${badge}</h3><p class="note">${esc(desc)}</p>
    <div class="pair">${button('立即播放', `${close};${act('jvGuide.play', id)}`)}
    ${button('重置为未看过', `${act('jvGuide.unsee', id)};${act('jvGmSync')}`, 'ghost')}</div></section>`;
}
