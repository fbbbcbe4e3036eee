import QtWebView

/* The platform's web view. */
WebView { }
