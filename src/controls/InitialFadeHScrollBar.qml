InitialFadeScrollBar { }
