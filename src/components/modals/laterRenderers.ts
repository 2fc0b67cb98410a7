export { modalRenderers } from './ModalRenderers'
