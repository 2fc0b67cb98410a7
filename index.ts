import { main } from './src/main'

// A wide browser window only holds the frame in which the application then starts.
if (!__DEV__ || !require('./src/dev').isFramed()) main()
