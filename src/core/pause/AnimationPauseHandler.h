#pragma once
// Take the pause to the engine's clips and to the number tweens of the interface, which know nothing of it.
// Set up before the first scene, so they come before every other listener.

class AnimationPauseHandler {
public:
    static void Initialize();

private:
    static void OnPaused();
    static void OnResumed();
};

class TweenPackagePauseHandler {
public:
    static void Initialize();
};
