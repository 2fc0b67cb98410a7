/**
 * A value that changes on the screen at once and on the server a little later. When the server refuses the
 * last change on its way, the value returns to what the server agreed to before.
 */
export class OptimisticChange<Value> {
  private readonly read: () => Value
  private readonly write: (value: Value) => void
  private agreed: Value
  private underWay = 0

  constructor(read: () => Value, write: (value: Value) => void) {
    this.read = read
    this.write = write
    this.agreed = read()
  }

  async make(value: Value, send: () => Promise<unknown>): Promise<void> {
    if (this.underWay === 0) this.agreed = this.read()
    this.underWay++
    this.write(value)
    try {
      await send()
      this.agreed = value
    } catch (refusal) {
      if (this.underWay === 1) this.write(this.agreed)
      throw refusal
    } finally {
      this.underWay--
    }
  }
}
