/** What the members of an object hold: the closed set that an enumeration written as a table stands for. */
export type ValueOf<T> = T[keyof T]
