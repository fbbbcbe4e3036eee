InitialFadeScrollBar { faintest: 0.1 }
