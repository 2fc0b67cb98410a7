import type { AmbassadorRequestStatus } from '../src/api/records/enumerations.ts'
import type * as Wire from '../src/api/records/index.ts'

/** How the backend behaves, as far as that is not a record of its own. */
interface Settings {
  /** The one-time code of every sign-in. Its length is what the application asks for. */
  otp_code: string
  otp_method: Wire.Session['method']
  otp_captcha_required: boolean
  /** Codes that one number may ask for without using one. */
  otp_limit: number
  /** What the update check answers. */
  update: 'none' | 'regular' | 'important' | 'critical'
}

export interface User extends Omit<Wire.Profile, 'interest_groups'> {
  interest_ids?: string[]
  /** The accounts at identity providers that are bound, each written "provider:token". */
  identities?: string[]
  /** An administrator has closed the account: signing in answers 423. */
  is_banned?: boolean
  deleted?: boolean
  lat?: number
  lng?: number
}

/** A sign-in; its access token is what requests carry. */
export interface SignIn {
  access_token: string
  refresh_token: string
  user_id: string
}

export interface Code {
  uuid: string
  login: string
  expired_at: string
}

interface Device extends Wire.DeviceRecord {
  user_id: string
}

/** What a space says of itself; whatever depends on the viewer or can be counted is worked out. */
export interface Space
  extends Pick<
    Wire.Space,
    | 'id'
    | 'name'
    | 'description'
    | 'type'
    | 'address'
    | 'access_type'
    | 'cover'
    | 'avatar'
    | 'status'
    | 'lat'
    | 'lng'
    | 'profession'
    | 'website'
    | 'user_id'
    | 'alias'
    | 'is_public'
    | 'enabled'
    | 'enabled_until'
    | 'is_banned'
    | 'deleted'
    | 'getstream_chat_id'
  > {
  categories?: { id: string; primary?: boolean }[]
  brand_ids?: string[]
}

export interface Membership extends Omit<Wire.SpaceMembership, 'user'> {
  space_id: string
  user_id: string
}

export interface Follow {
  space_id: string
  follower_space_id: string
}

/** A request to found a brand, or to represent one. */
export interface BrandRequest {
  id: string
  space_id: string
  brand_id?: string
  status: AmbassadorRequestStatus
  getstream_chat_id: string
}

/** The chat in which somebody talks to the administrators of a space. */
export interface AdminsChannel {
  id: string
  space_id: string
  user_id: string
  frozen: boolean
}

/** A chat in which a request is settled, as the chat service keeps it. */
export interface Chat {
  id: string
  type: string
  created_at: string
  created_by_id: string
  /** Decided or archived: nobody writes there any more. */
  frozen: boolean
  /** What the backend says about the request. */
  data: Record<string, unknown>
  members: ChatMember[]
}

interface ChatMember {
  user_id: string
  /** Of the side that decides. */
  is_moderator: boolean
  last_read?: string
  muted?: boolean
}

export interface ChatMessage {
  id: string
  chat_id: string
  user_id: string
  text: string
  attachments: unknown[]
  created_at: string
  updated_at: string
  deleted_at?: string
  /** The message that this one answers. */
  parent_id?: string
  reactions: { user_id: string; type: string }[]
}

/** What a complaint is about stands under one of the ids, and a post that was taken down in `post`. */
export interface Complaint
  extends Pick<
    Wire.Complaint,
    'id' | 'type' | 'resolution' | 'comment' | 'inserted_at' | 'approved_at' | 'post'
  > {
  /** The user whom the complaint is shown to. */
  owner_id: string
  /** The owner has made it; otherwise it concerns the owner's own content. */
  is_author: boolean
  is_viewed?: boolean
  space_id?: string
  post_id?: string
  ad_id?: string
  chat_id?: string
}

export interface Attachment extends Wire.PostAttachment {
  user_id?: string
}

export interface Post extends Pick<Wire.Post, 'id' | 'title' | 'description' | 'inserted_at' | 'data'> {
  space_id: string
  original_post_id?: string
  attachment_ids?: string[]
  mentions?: { term?: string; space_id?: string }[]
}

/** A like of a post or a comment; their ids never meet. */
export interface Like {
  id: string
  content_id: string
  user_id: string
}

export interface Comment extends Omit<Wire.Comment, 'comment_id'> {
  comment_id: number
}

export type Story = Pick<Wire.Story, 'id' | 'media' | 'inserted_at'> & { space_id: string }

/** Somebody has seen a story or an advertisement. */
export interface View {
  content_id: string
  user_id: string
}

export interface Advertising
  extends Omit<
    Wire.Advertising,
    'space' | 'previewFile' | 'mediaFiles' | 'currentViews' | 'viewed' | 'created'
  > {
  created: string
  lat: number
  lng: number
  previewFileId?: string
  mediaFileIds?: string[]
}

/** A movement of points, in whole points; spent ones are negative. */
export interface Transaction extends Pick<Wire.Transaction, 'id' | 'inserted_at' | 'amount'> {
  cash_account_id: number
  /** What the points were spent on. */
  ad_id?: string
}

export interface CashAccount extends Wire.UserCash {
  id: number
  user_id: string
  balance: number
}

interface Payment {
  id: string
  user_id: string
  package_id: string
  state: 'NEW' | 'SUCCESS' | 'FAIL'
}

export interface Referral extends Required<Wire.ReferralInfo> {
  user_id: string
  code: string
}

/** Something that a user sent and that only people would read. */
interface Letter {
  user_id?: string
  body: string
  attachments: string[]
}

/**
 * Everything the backend knows. The control interface shows and replaces these collections by their
 * names, so each holds plain JSON.
 */
export interface State {
  settings: Settings
  users: User[]
  sign_ins: SignIn[]
  codes: Code[]
  devices: Device[]
  fcm_registrations: { user_id: string; token: string }[]
  interest_groups: Wire.InterestGroup[]
  /** The registered people whom each user has in the phone book. */
  contacts: (Wire.MatchedContact & { owner_id: string })[]
  referrals: Referral[]
  support_requests: Letter[]
  /** Calls that a phone was to be told of; `callInfo` is handed on as it came. */
  call_notifications: { user_id: string; userIds: string[]; callInfo: unknown }[]
  logs: unknown[]

  spaces: Space[]
  tabs: Wire.Tab[]
  categories: Wire.Category[]
  brands: Wire.Brand[]
  memberships: Membership[]
  follows: Follow[]
  favorites: { space_id: string; user_id: string }[]
  brand_requests: BrandRequest[]
  ambassador_requests: BrandRequest[]
  admins_channels: AdminsChannel[]
  chats: Chat[]
  chat_messages: ChatMessage[]
  /** Phones that the chat service pushes to. */
  chat_devices: { id: string; user_id: string }[]
  /** What people write to each other in the web chat. */
  web_messages: { chat: string; user_id: string; text: string }[]
  messages: (Letter & { space_id: string; chat_id: string })[]
  complaints: Complaint[]

  posts: Post[]
  attachments: Attachment[]
  likes: Like[]
  comments: Comment[]
  stories: Story[]
  story_views: View[]

  ads: Advertising[]
  ad_views: View[]
  media_files: Wire.AdvertisingMediaFile[]
  cash_accounts: CashAccount[]
  transactions: Transaction[]
  payment_gateways: string[]
  payment_packages: Wire.PaymentPackage[]
  payments: Payment[]
}

/** The collections whose records have an id. */
type Identified = {
  [K in keyof State]: State[K] extends { id: string }[] ? K : never
}[keyof State]

export const find = <K extends Identified>(
  state: State,
  collection: K,
  id: unknown,
): State[K][number] | undefined =>
  (state[collection] as { id: string }[]).find(record => record.id === id) as State[K][number] | undefined
