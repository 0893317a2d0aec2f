#pragma once
// The hand on a tray that taps what a friend wishes for, or the tab behind which it lies. Meanwhile the step's own
// hints wait, since they would lead past the wish. A player who has taken something else is left in peace after a
// while.

#include "gameui/hints/PulsingHintAnimation.h"

#include <vector>

class ITrayRequest;
class TrayController;
namespace Engine {
class Transform;
}

class WishHint : public PulsingHintAnimation {
public:
    static void Describe(Engine::Class<WishHint>& type);

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void ShowItems() override;
    void OnAnimationComplete() override;

private:
    struct Wish {
        Engine::Ref<ITrayRequest> request;
        int tab = 0;
        bool isForLater = false; // a later step fulfils it; here it is enough to choose it
        int showings = 0;
    };

    bool IsToBeShown(const Wish& wish) const;
    // Its entry or its tab; none while the entry is out of sight.
    const Engine::Transform* FindPlace(const Wish& wish) const;

    Engine::Ref<TrayController> m_Tray;
    int m_MostShowings = 3; // of each wish, once something was taken

    std::vector<Wish> m_Wishes; // those for which this tray has something
    Wish* m_Wish = nullptr;     // the one whose turn it is
};
