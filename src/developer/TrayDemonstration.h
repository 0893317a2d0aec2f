#pragma once
// Plays a recipe that is nothing but a tray, for the scene of the same name: what is tapped is told, what is dragged
// out stays where it is dropped.

#include "core/observers/Subject.h"
#include "input/trays/ITrayListener.h"

#include <memory>
#include <string>

class CustomTrayController;
namespace Engine {
class TextMesh;
}

class TrayDemonstration : public Engine::Component, public ITrayListener, public IObserver {
public:
    static void Describe(Engine::Class<TrayDemonstration>& type);

    void OnItemTouchTap(ItemContainer& container) override;
    void OnItemTouchDrag(ItemContainer& container) override {}
    void OnItemTouchDrop(ItemContainer& container) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    void OnDestroyed() override;

private:
    void Say(const std::string& text);

    std::string m_Recipe;
    Engine::Ref<Engine::TextMesh> m_Label;
    Engine::Ref<CustomTrayController> m_Tray;
};
