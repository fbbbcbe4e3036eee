#pragma once

/// Where the parts of the grammar quiz's building site stood when a floor was finished.
struct GrammarAnimationData {
    int index = 0; ///< of the question
    int imgCraneY = 0;
    int imgWorkbenchLinkY = 0;
    int imgWorkbenchY = 0;
    int lblFloorY = 0;
    int imgCraneMiddleY = 0;
    int mcWorkerY = 0;
    int nY_Block = 0;
    int imgCraneMiddleHeight = 0;
    int containerY = 0;
    int imgGroundY = 0;
    int imgCraneBottomY = 0;
};
