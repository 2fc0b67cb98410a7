export { screens as routeScreens } from './screens'
