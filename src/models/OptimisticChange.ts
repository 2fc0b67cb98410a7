/**
 * A value that changes on the screen at once and on the server a little later. When the server has refused
 * any of the changes under way, the value ends as what the server agreed to last.
 */
export class OptimisticChange<Value> {
  private readonly read: () => Value
  private readonly write: (value: Value) => void
  private agreed: Value
  private underWay = 0
  private wasRefused = false

  constructor(read: () => Value, write: (value: Value) => void) {
    this.read = read
    this.write = write
    this.agreed = read()
  }

  async make(value: Value, send: () => Promise<unknown>): Promise<void> {
    if (this.underWay === 0) {
      this.agreed = this.read()
      this.wasRefused = false
    }
    this.underWay++
    this.write(value)
    try {
      await send()
      this.agreed = value
    } catch (refusal) {
      this.wasRefused = true
      throw refusal
    } finally {
      this.underWay--
      if (this.underWay === 0 && this.wasRefused) this.write(this.agreed)
    }
  }
}
