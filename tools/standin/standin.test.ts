import { afterAll, expect, test } from 'vitest';
import { addAccount, emptyState, startStandin } from '.';

const standin = await startStandin();
afterAll(() => standin.close());

async function call(method: string, path: string, body?: object, token = '') {
  const response = await fetch(standin.url + path, {
    method,
    headers: { ...(token && { Authorization: `Bearer ${token}` }) },
    ...(body && { body: JSON.stringify(body) }),
  });
  return { status: response.status, ...(await response.json()) };
}

test('the first account needs no code and leads; the next ones need an unused one', async () => {
  const entry = { code: '', nick: '林', email: '', pw: 'secret1', id: 'jv-AAAA-2222', preview: 0 };
  const first = await call('POST', '/api/auth/register', entry);
  expect(first).toMatchObject({ status: 200, ok: true, role: 'admin', id: 'jv-AAAA-2222' });
  expect(await call('POST', '/api/auth/register', { ...entry, id: '' })).toMatchObject({
    status: 400,
    ok: false,
  });

  standin.state.invites.push({ code: '12345678', used: false });
  const next = { ...entry, code: '12345678' };
  expect((await call('POST', '/api/auth/register', next)).msg).toContain('已经有人用了');
  const second = await call('POST', '/api/auth/register', { ...next, id: '' });
  expect(second).toMatchObject({ ok: true, role: 'user' });
  expect((await call('POST', '/api/auth/register', { ...next, id: '' })).status).toBe(400);
  expect((await call('GET', '/api/invites', undefined, second.token)).status).toBe(403);
  expect((await call('GET', '/api/invites', undefined, first.token)).items[0].used).toBe(true);

  expect((await call('POST', '/api/auth/login', { id: 'JV-aaaa-2222', pw: 'Secret1' })).ok).toBe(false);
  const { token } = await call('POST', '/api/auth/login', { id: 'JV-aaaa-2222', pw: 'secret1' });
  await call('POST', '/api/auth/logout', undefined, token);
  expect((await call('GET', '/api/me', undefined, token)).status).toBe(401);
});

test('an AI answer costs its points once; the same question again is free', async () => {
  const me = addAccount(standin.state, {
    id: 'jv-CCCC-4444',
    tokens: ['t'],
    balance: 5,
    perms: { quiz: true },
  });
  const { ai } = standin.state;
  ai.cache = true;
  ai.answers.push({ content: '好', points: 3.2 });
  const ask = (feat: string) => call('POST', '/api/ai/chat', { feat, cacheKey: 'k', messages: [] }, 't');
  expect((await ask('tutor')).error.message).toContain('还没向你开放');
  expect((await ask('quiz')).choices[0].message.content).toBe('好');
  expect(await ask('quiz')).toMatchObject({ jv_cache: true });
  expect(me.balance).toBeCloseTo(1.8);
  expect((await call('GET', '/api/ai/my-usage?limit=1', undefined, 't')).items).toHaveLength(1);
});

test('faults strike their path as often as told', async () => {
  standin.fail({ path: 'PUT /api/kv/qj:qz:lib:v1', cut: 'answer', times: 1 });
  standin.fail({ path: '/api/health', status: 502, text: '<html>', times: 1 });
  const put = () => call('PUT', `/api/kv/${encodeURIComponent('qj:qz:lib:v1')}`, { v: [1] }, 't');
  await expect(put()).rejects.toThrow();
  expect(standin.state.kv.get('jv-CCCC-4444')?.get('qj:qz:lib:v1')).toEqual([1]);
  expect((await put()).ok).toBe(true);
  const broken = await fetch(`${standin.url}/api/health`);
  expect([broken.status, await broken.text()]).toEqual([502, '<html>']);
  expect((await call('GET', '/api/health')).users).toBe(3);
});

test('a server that comes back remembers', async () => {
  const state = emptyState();
  const first = await startStandin({ state });
  addAccount(state, { id: 'jv-AAAA-2222' });
  await first.close();
  const second = await startStandin({ state, port: Number(new URL(first.url).port) });
  expect(second.url).toBe(first.url);
  expect(await (await fetch(`${second.url}/api/health`)).json()).toEqual({ ok: true, users: 1 });
  await second.close();
});
