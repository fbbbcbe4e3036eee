import learningtools.controls
import learningtools.study

/* Steps through the scripts of a contents and shows the numbers of their quizzes: "Q5~Q7". The page leads on:
   onIncreaseClick: page.walk.next() */
SpinButton {
    id: spin

    required property ScriptWalk walk

    signal decreaseClick()
    signal increaseClick()

    isUsing: walk.isFree
    minValue: 1
    maxValue: walk.count
    fluctuationUnit: 1
    text: walk.number
    shownText: numbers.text
    onDecreaseButtonClick: decreaseClick()
    onIncreaseButtonClick: increaseClick()

    readonly property ScriptQuizNumbers quizNumbers: ScriptQuizNumbers { id: numbers; script: spin.text }
}
