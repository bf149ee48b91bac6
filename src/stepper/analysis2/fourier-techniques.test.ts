import { testFamily } from '../kit/testing';
import { fourierTechniques } from './fourier-techniques';

testFamily(fourierTechniques, {
  ex16a: {
    0: ['奇延拓', '奇延拓', 'aₙ = 0（全零）', '正弦级数<br>$\\sum b_n\\sin nx$'],
    1: ['偶延拓', '偶延拓（~|x|）', 'bₙ = 0（全零）', '余弦级数<br>$\\frac{a_0}2+\\sum a_n\\cos nx$'],
  },
  ex16b: {
    0: ['求导', 'F[f′] = iω F[f]', '高频被抬高（细节更强）', '积分 ⇔ 除以 iω'],
    1: ['平移', 'F[f(x−a)] = e^(−iωa) F[f]', '幅度不变，只有相位变', '时移不影响频谱形状'],
    2: ['卷积', 'F[f∗g] = F[f]·F[g]', '谱相乘：越乘越窄', '把卷积方程变成点乘'],
  },
  ex16c: {
    0: ['1 个', '1 个', '1.273', '约 13.7%'],
    3: ['5 个', '5 个', '1.182', '约 9.1%'],
    6: ['15 个', '15 个', '1.179', '约 9.0%'],
  },
});
