#pragma once
// What a mixing tool tells its controller, and the controller the step's screen.

enum class eMixingEvent {
    Reset = 0, // after an explosion all begins anew
    MixingToolReady = 1,
    MixingBegan = 2,
    Mixing = 3,         // with every move
    MixingEnd = 4,      // the finger has let go
    MixingStopped = 5,  // before that, if it was too early
    MixingFinished = 6, // with every move from completion on
    MixingExplosion = 7,
    MixingToolReadyToExit = 8, // let go when all was mixed
    MixingToolRemoved = 9,
    MixingExit = 10 // the step changes
};
