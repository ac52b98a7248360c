/*
 * Finds concepts that somebody with a given task could be asked to explain. The task's text is
 * held against a table of subjects, and the first that matches gives its list in the wanted
 * language. Without a match the task itself may serve: if kindOfWork takes it for an exam, a
 * course or problems, what remains after the words about studying is the one concept. Otherwise
 * the list is empty, and callers must be ready for that.
 */
import { kindOfWork } from '../work';

/**
 * One pattern hears both languages, because the language of the task and that of the answer are
 * chosen apart. The two lists needn't translate each other or be equally long. The patterns carry
 * no g flag: with it, test would remember its last position and could miss the same task the next
 * time.
 */
interface Subject {
  heard: RegExp;
  chinese: string[];
  english: string[];
}

/** What people meet first in a subject and mix up longest. */
const subjects: Subject[] = [
  {
    heard: /线性代数|线代|linear algebra/i,
    chinese: ['矩阵', '向量', '秩', '行列式', '特征值'],
    english: ['matrix', 'vector', 'rank', 'determinant', 'eigenvalue'],
  },
  {
    heard: /微积分|高数|高等数学|数学分析|calculus/i,
    chinese: ['极限', '导数', '积分', '连续', '级数'],
    english: ['limit', 'derivative', 'integral', 'continuity', 'series'],
  },
  {
    heard: /概率|统计|probability|statistic/i,
    chinese: ['条件概率', '期望', '方差', '正态分布', '置信区间'],
    english: [
      'conditional probability',
      'expected value',
      'variance',
      'normal distribution',
      'confidence interval',
    ],
  },
  {
    heard: /几何|geometry/i,
    chinese: ['相似三角形', '勾股定理', '圆周角', '对称'],
    english: ['similar triangles', 'Pythagorean theorem', 'symmetry', 'tangent'],
  },
  {
    heard: /物理|physics|mechanics/i,
    chinese: ['惯性', '动能', '电压', '折射', '加速度'],
    english: ['inertia', 'kinetic energy', 'voltage', 'refraction', 'acceleration'],
  },
  {
    heard: /化学|chemistry/i,
    chinese: ['氧化还原', '摩尔', '催化剂', '化学键', '酸碱中和'],
    english: ['oxidation', 'mole', 'catalyst', 'chemical bond', 'pH'],
  },
  {
    heard: /生物|biology|botany|anatomy/i,
    chinese: ['光合作用', '细胞膜', '基因', '酶', '自然选择'],
    english: ['photosynthesis', 'cell membrane', 'gene', 'enzyme', 'natural selection'],
  },
  {
    heard: /地理|geography|geology/i,
    chinese: ['季风', '板块', '等高线', '洋流', '时区'],
    english: ['monsoon', 'plate tectonics', 'contour line', 'ocean current', 'time zone'],
  },
  {
    heard: /历史|history/i,
    chinese: ['工业革命', '文艺复兴', '科举制', '丝绸之路'],
    english: ['Industrial Revolution', 'Renaissance', 'feudalism', 'Silk Road'],
  },
  {
    heard: /政治|宪法|法律|法学|法考|\blaw\b|politics|civics/i,
    chinese: ['三权分立', '无罪推定', '合同', '诉讼时效'],
    english: ['separation of powers', 'presumption of innocence', 'contract', 'precedent'],
  },
  {
    heard: /经济|金融|economics|finance/i,
    chinese: ['机会成本', '通货膨胀', '边际效用', '供求关系', '复利'],
    english: [
      'opportunity cost',
      'inflation',
      'marginal utility',
      'supply and demand',
      'compound interest',
    ],
  },
  {
    heard: /会计|财务|accounting/i,
    chinese: ['借贷记账', '折旧', '权责发生制', '现金流'],
    english: ['double entry', 'depreciation', 'accrual', 'cash flow'],
  },
  {
    heard: /心理|psychology/i,
    chinese: ['条件反射', '认知失调', '从众', '工作记忆'],
    english: ['conditioning', 'cognitive dissonance', 'conformity', 'working memory'],
  },
  {
    heard: /哲学|philosophy/i,
    chinese: ['归纳', '功利主义', '怀疑论', '自由意志'],
    english: ['induction', 'utilitarianism', 'skepticism', 'free will'],
  },
  {
    heard: /医学|护理|解剖|medicine|nursing/i,
    chinese: ['血压', '免疫', '炎症', '反射弧'],
    english: ['blood pressure', 'immunity', 'inflammation', 'reflex arc'],
  },
  {
    heard: /机器学习|深度学习|人工智能|machine learning|deep learning/i,
    chinese: ['过拟合', '梯度下降', '神经网络', '训练集'],
    english: ['overfitting', 'gradient descent', 'neural network', 'training set'],
  },
  {
    heard: /编程|代码|算法|数据结构|\b(?:coding|programming|algorithms?|python|javascript|java)\b/i,
    chinese: ['递归', '指针', '哈希表', '时间复杂度', '闭包'],
    english: ['recursion', 'pointer', 'hash table', 'time complexity', 'closure'],
  },
  {
    heard: /乐理|钢琴|吉他|music theory|piano|guitar/i,
    chinese: ['和弦', '音程', '切分音', '调式'],
    english: ['chord', 'interval', 'syncopation', 'key signature'],
  },
  {
    heard: /语文|作文|文言文|诗|literature|poetry/i,
    chinese: ['比喻', '借代', '伏笔', '意象'],
    english: ['metaphor', 'irony', 'foreshadowing', 'meter'],
  },
  {
    heard: /语法|英语|四级|六级|考研|雅思|托福|grammar|ielts|toefl/i,
    chinese: ['虚拟语气', '定语从句', '现在完成时', '倒装'],
    english: ['subjunctive', 'relative clause', 'present perfect', 'phrasal verb'],
  },
];

/** Concepts that belong to a task; nobody learns one by tidying up. */
export function conceptsOf(task: string, chinese: boolean): string[] {
  // Order in the table decides when several subjects match: "history of economics" gets the
  // concepts of history, which stands earlier. Patterns match inside words too, so "statistic"
  // also hears "statistics"; law and java have word boundaries, or "mow the lawn" would count as
  // law. A match is enough here, whatever kind of work the task is.
  const subject = subjects.find(({ heard }) => heard.test(task));
  // This is the table's own array and no copy, so whoever gets it must not sort or change it;
  // later calls would see that.
  if (subject) return subject[chinese ? 'chinese' : 'english'];
  // A task of no known kind becomes an empty string, which isn't in the list, and so counts as
  // nothing to be learnt.
  const isLearnt = ['exam', 'course', 'problems'].includes(kindOfWork(task) ?? '');
  // "Revise Latin exam" loses its first and last word and is trimmed to "Latin"; "复习民法" becomes
  // "民法". Only the English words stand between word boundaries, since \b knows no Chinese
  // characters and would keep those from matching inside a sentence.
  const name = task
    .replace(
      /复习|预习|学习|备考|准备|考试|课程|作业|做题|刷题|\b(?:study|revise|review|learn|prepare for|homework|exams?|course|class)\b/gi,
      '',
    )
    .trim();
  // A task made only of such words, like "复习考试", leaves nothing and gives no concept. What is
  // longer than 20 characters is more likely a whole sentence than a name that fits into a story's
  // gaps.
  return isLearnt && name.length >= 2 && name.length <= 20 ? [name] : [];
}
