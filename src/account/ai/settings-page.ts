import { settings } from '../../base/settings';
import { esc } from '../../base/text';
import { act } from '../../shell/act';
import { button } from '../../shell/markup';
import { paint } from '../../shell/paint';
import { meHead } from '../page-parts';
import { jvApi, sameSession } from '../server';
import { authToken } from '../session';

const EXAMPLE = '{"key":"sk-xxxxxxxx","model":"deepseek-flash"}';
const ASKING = '正在查询服务器…';

const draw = (): void =>
  paint(
    'p-ai',
    `${meHead('AI 设置')}<div class="card">
    <p>Orvessa的 AI 出题、补题与讲解由服务器统一调用 DeepSeek，密钥只保存在服务器上，普通用户不需要也不能配置。</p>
    <p id="aiStat" class="ai-stat" role="status">${ASKING}</p>
    ${button('测试连接', act('aiCloudTest'))}
    <pre id="aiOut" class="letter remark" role="status" hidden></pre>
    <p class="hint">管理员配置：打开服务器电脑上的<br><code>${esc(settings.AI_FILE)}</code><br>填 <code>${esc(EXAMPLE)}</code> 保存即可，不用重启。</p></div>`,
  );

export async function renderAi(): Promise<void> {
  const token = authToken();
  draw();
  const markup = await readStatus();
  const line = document.getElementById('aiStat');
  if (line && sameSession(token)) line.innerHTML = markup;
}

async function readStatus(): Promise<string> {
  try {
    const { ok, configured, model } = await (await jvApi('/api/ai/status')).json();
    return ok && configured
      ? `<span class="good">● 已配置</span> · 模型 ${esc(model ?? '')}`
      : `<span class="low">● 未配置</span> · 服务器 ${esc(settings.AI_FILE)} 里还没有填密钥`;
  } catch {
    return '<span data-offline>连不上服务器</span>';
  }
}

/** One tiny request past the gateway, so that an administrator sees what the server really answers. */
export async function aiCloudTest(): Promise<void> {
  const tell = (text: string) => {
    const box = document.getElementById('aiOut');
    if (!box) return;
    box.hidden = false;
    box.textContent = text;
  };
  tell('正在请求服务器 AI…');
  const messages = [{ role: 'user', content: '只回复两个字：通了' }];
  try {
    const body = { feat: 'tutor', messages, temperature: 0, max_tokens: 16 };
    const reply = await jvApi('/api/ai/chat', { method: 'POST', body });
    tell(`HTTP ${reply.status}\n${(await reply.text()).slice(0, 500)}`);
  } catch (fault) {
    tell(`没通：${(fault as Error).message}`);
  }
}
