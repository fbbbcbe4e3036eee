import learningtools.listening
import learningtools.pages.script

ScriptView {
    required property ListeningOriginalPage page

    control: page.script
}
