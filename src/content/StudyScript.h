#pragma once

#include "content/KXText.h"

/// One question of a step with data of its own.
struct StudyQuizEntity {
    QString questionText_Quiz;
    QString answerText_Quiz;
    QString studyImageName;
    bool questionDisplay = true;
    LinkedHashMap<QString, bool> example; ///< true = right

    /// Lines of the contents.
    std::shared_ptr<KXText> kxText = std::make_shared<KXText>();
    KXTextList questionKXTextArr;
    KXTextList answerKXTextArr;

    /// By the word at which a blank starts: its answer with the examples, and its length.
    LinkedHashMap<double, QStringList> blankWordExampleData;
    LinkedHashMap<double, double> chunkLengthData;
    QStringList WordExampleArr;
    LinkedHashMap<int, QString> explainList;
};

/// A group of such questions.
struct StudyScript {
    QString questionText;
    QString correctAnswerText;
    QString englishExpression;
    QString koreaExpression;
    QString studyScriptImageName;
    QList<StudyQuizEntity> questionArray;
};
