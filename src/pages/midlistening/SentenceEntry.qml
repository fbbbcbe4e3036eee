pragma ComponentBehavior: Bound

import QtQuick
import learningtools.pages.midlistening

/* A sentence in its list: a card while it is at hand, else a line of text. */
Column {
    id: entry

    required property ListeningKXTextControlV1 modelData
    required property int index
    required property FocusListeningMiddlePageV1 page
    readonly property bool isReport: page.phase === FocusListeningMiddlePageV1.Report
    readonly property bool isAtHand: !isReport && index === page.sentence

    width: parent?.width ?? 0

    SentenceText {
        visible: !entry.isAtHand
        sentence: entry.modelData
        isReached: entry.isReport || entry.index <= entry.page.reached
        isReport: entry.isReport
        showsKorean: entry.isReport && entry.page.showsKorean
        width: parent.width
    }
    Repeater {
        model: entry.isAtHand ? 1 : 0

        SentenceCard {
            sentence: entry.modelData
            page: entry.page
            width: entry.width
        }
    }
}
