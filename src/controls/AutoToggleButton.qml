import QtQuick
import learningtools.controls

/* A picture button that blinks to draw the learner to it. The application never reaches it. */
ImageButtonExLabel {
    id: btnToggle

    /* as Picture.file */
    property string imageUpPath
    property string imageDownPath
    property string imageOverPath
    property alias imgWidth: btnToggle.width
    property alias imgHeight: btnToggle.height
    /* how many dark phases are not yet too many */
    property alias toggleCount: blinking.toggleCount
    /* blinks until it is stopped */
    property alias noStop: blinking.noStop

    function startToggle() { blinking.startToggle() }
    function stopToggle() { blinking.stopToggle() }

    imageUp: blinking.isDark ? imageDownPath : imageUpPath
    imageDown: imageDownPath
    imageOver: blinking.isDark ? imageDownPath : imageOverPath || imageUpPath

    AutoToggleButtonLogic { id: blinking }
}
