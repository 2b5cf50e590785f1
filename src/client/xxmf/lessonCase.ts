/** The accident that the lessons play through. Nothing of it is sent, or filed for a real report. */
export const lessonCase = {
  id: '80730001',
  place: 'Vessa市中山路128号',
  insurer: '人保财险',
  parties: [
    { name: '张三', phone: '13800001111' },
    { name: '李四', phone: '13800002222' },
  ],
  /** Three of the scene, then the papers of both parties. */
  pictures: ['pt04', 'pt05', 'pt06', 'pt10', 'pt10'].map((name) => `images/2.0/${name}.jpg`),
};
