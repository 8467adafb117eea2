import type { TaskRecord, TaskType, Transaction } from '../../api/records/task'

const DAY = '2025-03-04'

export const aTask = (type: TaskType, more?: Partial<TaskRecord>): TaskRecord => ({
  id: 1,
  type,
  amount: 15,
  description: 'Harbor Market',
  isCompleted: false,
  createdAt: DAY,
  UserId: 1001,
  ...more,
})

export const aPurchase = (transaction?: Partial<Transaction>, more?: Partial<TaskRecord>) =>
  aTask('transaction', {
    Transaction: { id: 1, date: DAY, amount: 43.2, merchantName: 'Harbor Market', category: [], ...transaction },
    ...more,
  })
