#pragma once
// The moment after the maker's film: it goes on as soon as the flow has time for it.

#include "shell/flow/View.h"

class PostSplashVideoScreen : public View {
public:
    static constexpr const char* NEXT_STEP = "GO_TO_LEGAL";
    static void Describe(Engine::Class<PostSplashVideoScreen>& type);

protected:
    void OnUpdate() override;
};
