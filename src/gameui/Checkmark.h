#pragma once
// The mark that says "done": it shows for a moment, fades, and tells when it is gone.

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class ZuvekSprite;

class Checkmark : public Engine::Component {
public:
    static void Describe(Engine::Class<Checkmark>& type);
    using OnCheckMarkDisappeared = Engine::Callback<>;

    void Show(OnCheckMarkDisappeared callback);
    void SetAlpha(float alpha);
};
