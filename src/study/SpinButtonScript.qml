import learningtools.controls
import learningtools.study

/* Steps through the scripts of a contents, counted from 1, and shows the numbers of their quizzes instead: "Q5~Q7". */
SpinButton {
    id: spin

    signal decreaseClick()
    signal increaseClick()

    shownText: numbers.text
    onDecreaseButtonClick: decreaseClick()
    onIncreaseButtonClick: increaseClick()

    readonly property ScriptQuizNumbers quizNumbers: ScriptQuizNumbers { id: numbers; script: spin.text }
}
