#pragma once
// Offers the pieces of a pie's rim one after another; a tap crimps the one that is marked. It stands in the step's
// scene, whose screen gives it the pie and observes it.

#include "core/observers/SubjectObserver.h"

#include <memory>

class HintAnimation;
class RecipeItem;
class TouchableObject;
namespace Engine {
class AudioClip;
}

class CrimpMechanic : public SubjectObserver {
public:
    static void Describe(Engine::Class<CrimpMechanic>& type);

    // What its observers are told.
    enum class events { STEP_COMPLETED = 0 };
    // Its children are the pieces. One is crimped when its renderer is on.
    static constexpr const char* PARTS_CONTAINER_NAME = "UncrimpedParts";

    virtual void SetDessert(RecipeItem& dessert);
    virtual void Begin() { GetToNextPart(); }

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    virtual void GetToNextPart();
    virtual TouchableObject* GetNextUncrimpedPart() const;
    virtual void MoveHint(const TouchableObject& part);

private:
    Engine::Ref<HintAnimation> m_PulseHint;
    std::shared_ptr<Engine::AudioClip> m_SFXCrimp;
    std::vector<Engine::Ref<TouchableObject>> m_Parts;
};
