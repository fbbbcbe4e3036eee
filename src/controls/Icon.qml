import QtQuick
import learningtools.controls

/* A drawn icon in one colour. It comes with the application, so it waits for no picture. */
Image {
    id: icon

    /* one of the shapes below; without one it is empty */
    property string name
    property color color: Look.ink
    property int size: 24
    /* pixels for a unit of a stage that fills its window, which is no smaller than the smallest tablet; what moves there
       would have it drawn anew for each frame */
    readonly property real sharpness: Screen.devicePixelRatio
        * Math.max(0.6, Math.min(Window.width / 1280, Window.height / 752))

    /* a case for each, so that an icon makes no shape but its own */
    function shape(): string {
        switch (name) {
        case "play": return solid("M17 11.5C17 8.8 19.8 7.2 22.1 8.6L38 19.9"
            + "C40.6 21.8 40.6 26.2 38 28.1L22.1 39.4C19.8 40.8 17 39.2 17 36.5Z")
        case "pause": return solid("M15 9h3a3 3 0 0 1 3 3v24a3 3 0 0 1 -3 3h-3a3 3 0 0 1 -3 -3v-24a3 3 0 0 1 3 -3Z"
            + "M30 9h3a3 3 0 0 1 3 3v24a3 3 0 0 1 -3 3h-3a3 3 0 0 1 -3 -3v-24a3 3 0 0 1 3 -3Z")
        case "stop": return solid("M16 11h16a5 5 0 0 1 5 5v16a5 5 0 0 1 -5 5h-16a5 5 0 0 1 -5 -5v-16a5 5 0 0 1 5 -5Z")
        case "record": return lines("M7 24a17 17 0 1 0 34 0a17 17 0 1 0 -34 0Z")
            + solid("M15 24a9 9 0 1 0 18 0a9 9 0 1 0 -18 0Z")
        case "mute": return body("M8 19h7l10-9v28l-10-9H8Z") + lines("M32 19l10 10M42 19L32 29")
        case "speaker": return body("M8 19h7l10-9v28l-10-9H8Z") + lines("M32 18a9 9 0 0 1 0 12M37 12a17 17 0 0 1 0 24")
        case "microphone": return body("M24 6a7 7 0 0 1 7 7v9a7 7 0 0 1 -14 0v-9a7 7 0 0 1 7 -7Z")
            + lines("M10 23a14 14 0 0 0 28 0M24 37v5M17 42h14")
        case "waves": return lines("M36 11a22 22 0 0 0 0 26M24 1a38 38 0 0 0 0 46")
        case "hint": return body("M17 31c-4-3-6-6.5-6-11a13 13 0 0 1 26 0c0 4.5-2 8-6 11Z")
            + lines("M19 36.5h10M21 42h6")
        case "check": return lines("M9 25l10 10L39 13")
        case "cross": return lines("M12 12l24 24M36 12L12 36")
        case "clock": return body("M7 24a17 17 0 1 0 34 0a17 17 0 1 0 -34 0Z") + lines("M24 14v10l7 5")
        case "ring": return lines("M8 24a16 16 0 1 0 32 0a16 16 0 1 0 -32 0Z")
        case "star": return body("M24 7l5.2 10.8 11.8 1.6-8.6 8.2 2.1 11.8L24 33.7l-10.5 5.7 2.1-11.8L7 19.4l11.8-1.6Z")
        case "medal": return lines("M17 25L11 7h9l4 10 4-10h9l-6 18")
            + body("M14 32a10 10 0 1 0 20 0a10 10 0 1 0 -20 0Z")
        case "dictionary": return body("M38 34H14a4 4 0 0 0 0 8h24V6H14a4 4 0 0 0-4 4v28")
            + lines("M19 27l5-13 5 13M21 22.5h6")
        case "question": return body("M12 8h24a6 6 0 0 1 6 6v15a6 6 0 0 1-6 6H25l-9 7v-7h-4"
            + "a6 6 0 0 1-6-6V14a6 6 0 0 1 6-6Z")
            + lines("M19.5 17.5a4.7 4.7 0 1 1 6.8 4.2c-1.6.8-2.3 1.7-2.3 3")
            + solid("M21.7 29.6a2.3 2.3 0 1 0 4.6 0a2.3 2.3 0 1 0 -4.6 0Z")
        case "bug": return body("M14 24a10 10 0 0 1 20 0v6a10 10 0 0 1-20 0Z")
            + lines("M24 20v19M18 14l-4-6M30 14l4-6M14 27H6M34 27h8M15 35l-6 5M33 35l6 5")
        case "send": return body("M41 7L6 20l14 7 7 14Z") + lines("M41 7L20 27")
        case "save": return lines("M24 7v20M15 19l9 9 9-9M8 30v7a4 4 0 0 0 4 4h24a4 4 0 0 0 4-4v-7")
        case "picture": return body("M11 9h26a4 4 0 0 1 4 4v22a4 4 0 0 1-4 4H11a4 4 0 0 1-4-4V13a4 4 0 0 1 4-4Z")
            + lines("M8 33l9-9 7 7 6-6 10 9M31 17h.01")
        case "keyboard": return body("M10 11h28a4 4 0 0 1 4 4v18a4 4 0 0 1-4 4H10a4 4 0 0 1-4-4V15a4 4 0 0 1 4-4Z")
            + lines("M14 19h.01M21 19h.01M28 19h.01M35 19h.01M17 29h14")
        case "down": return lines("M10 18l14 14 14-14")
        case "up": return lines("M10 30l14-14 14 14")
        case "book": return body("M24 13c-4-4-10-5-17-5v27c7 0 13 1 17 5 4-4 10-5 17-5V8c-7 0-13 1-17 5Z")
            + lines("M24 13v27")
        case "bin": return lines("M8 13h32M18 13V8h12v5M20.5 21v12M27.5 21v12")
            + body("M12 13l2 25a3.5 3.5 0 0 0 3.5 3h13a3.5 3.5 0 0 0 3.5-3l2-25")
        case "widen": return lines("M17 13L6 24l11 11M31 13l11 11-11 11M7 24h34")
        case "narrow": return lines("M4 24h15M10 14l10 10-10 10M44 24H29M38 14L28 24l10 10")
        case "letters": return lines("M6 37l10-26 10 26M9.5 29h13M28.5 37l6.5-16 6.5 16M30.8 32h8.4")
        case "next": return lines("M8 24h27M25 12l12 12-12 12")
        case "again": return lines("M39 24a15 15 0 1 1-4.6-10.8M36 6v8.5h-8.5")
        case "repeat": return lines("M9 22v-2a8 8 0 0 1 8-8h21M31 5l7 7-7 7M39 26v2a8 8 0 0 1-8 8H10M17 43l-7-7 7-7")
        case "pen": return body("M31 8l9 9-22 22-11 2 2-11Z") + lines("M26 13l9 9")
        case "zoomIn": return body("M7 21a14 14 0 1 0 28 0a14 14 0 1 0 -28 0Z")
            + lines("M31.5 31.5L41 41M21 15v12M15 21h12")
        case "zoomOut": return body("M7 21a14 14 0 1 0 28 0a14 14 0 1 0 -28 0Z") + lines("M31.5 31.5L41 41M15 21h12")
        case "printer": return body("M12 17h24a5 5 0 0 1 5 5v7a5 5 0 0 1-5 5H12a5 5 0 0 1-5-5v-7a5 5 0 0 1 5-5Z")
            + lines("M14 17V7h20v10M14 28h20v14H14Z")
        case "script": return lines("M29 6H15a4 4 0 0 0-4 4v28a4 4 0 0 0 4 4h19a4 4 0 0 0 4-4V15Z"
            + "M29 6v9h9M18 24h13M18 32h13")
        case "note": return lines("M39 22V12a5 5 0 0 0-5-5H14a5 5 0 0 0-5 5v25a5 5 0 0 0 5 5h9M17 17"
            + "h14M17 26h7M35 28v13M28.5 34.5h13")
        case "eye": return lines("M5 24c5-9 11-13 19-13s14 4 19 13c-5 9-11 13-19 13S10 33 5 24Z")
            + body("M18 24a6 6 0 1 0 12 0a6 6 0 1 0 -12 0Z")
        case "pointer": return body("M11 8l27 12-12 4-5 13Z")
        case "shuffle": return lines("M6 14h6c11 0 12 20 23 20h6M35 28l6 6-6 6"
            + "M6 34h6c4 0 6-3 8-6M26 20c2-3 5-6 9-6h6M35 8l6 6-6 6")
        case "headphones": return lines("M9 31v-6a15 15 0 0 1 30 0v6")
            + body("M11 27h1a4 4 0 0 1 4 4v6a4 4 0 0 1 -4 4h-1a4 4 0 0 1 -4 -4v-6a4 4 0 0 1 4 -4Z"
                + "M36 27h1a4 4 0 0 1 4 4v6a4 4 0 0 1 -4 4h-1a4 4 0 0 1 -4 -4v-6a4 4 0 0 1 4 -4Z")
        }
        return ""
    }

    function solid(path: string): string { return "<path d='" + path + "' fill='TONE'/>" }
    function lines(path: string): string {
        return "<path d='" + path + "' fill='none' stroke='TONE' stroke-width='4' stroke-linecap='round'"
            + " stroke-linejoin='round'/>"
    }
    function body(path: string): string { return "<path d='" + path + "' fill='TONE' fill-opacity='0.22'/>" + lines(path) }

    source: name ? "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 48 48'>"
        + shape().replace(/TONE/g, String(color).replace("#", "%23")) + "</svg>" : ""
    width: size
    height: size
    sourceSize.width: size * sharpness
}
