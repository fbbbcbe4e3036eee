// The game runs inside the application; a browser only shows the page's text.
