import QtQuick
import learningtools.study

/* A film that may still be on its way. It plays when it comes, and rests on its last picture unless it repeats. */
AnimatedImage {
    id: movie

    /* such as "images/ui/GRQUIZ/top" */
    property alias film: file.film

    function play() {
        currentFrame = 0
        playing = true
    }

    source: file.url
    onSourceChanged: playing = true

    MovieFile { id: file }
}
