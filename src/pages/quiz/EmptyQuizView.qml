import QtQuick
import learningtools.pages.quiz

Item {
    required property QuizPage page
}
