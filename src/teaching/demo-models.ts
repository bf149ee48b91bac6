/** Demonstration models that a sample page can open. */
export interface DemoModel {
  id: string;
  name: string;
  tag: string;
}

export const DEMO_MODELS: readonly DemoModel[] = [
  { id: 'axis', name: '数轴动态模型', tag: '1.2 数轴 · 可操作' },
  { id: 'cancel', name: '正负抵消模型', tag: '1.4 加减 · 可操作' },
];
