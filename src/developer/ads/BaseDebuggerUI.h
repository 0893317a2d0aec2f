#pragma once
// The panels on which ads are tried out: a heading that says which application and server this is, and below it a
// location, a network, and buttons that preload and show. Owned by their scene objects.

#include "engine/scene/Component.h"

#include <string>
#include <vector>

class ZUIButton;
namespace Engine {
class Dropdown;
class InputField;
class TextGraphic;
} // namespace Engine

class BaseUI : public Engine::Component {
public:
    static void Describe(Engine::Class<BaseUI>& type);

protected:
    void OnEnabled() override;

private:
    Engine::Ref<Engine::TextGraphic> m_AppTile, m_ConsoleTitle, m_BundleId, m_ServerMode;
};

class BaseDebuggerUI : public BaseUI {
public:
    static constexpr const char* CUSTOM = "Custom Location";
    using Options = std::vector<std::string>;

    static void Describe(Engine::Class<BaseDebuggerUI>& type);

    std::string LocationName() const;
    virtual std::string AdServiceName() const { return ""; }
    // Past the queue, straight to that network.
    virtual bool MakeDirectCalls() const { return false; }
    // They add to what is offered, and nothing twice.
    virtual void SetLocations(Options locations);
    virtual void SetServices(Options services);

protected:
    void OnStarted() override;
    static void SetDropdown(Engine::Dropdown& dropdown, const Options& options);

    Engine::Ref<Engine::Dropdown> m_LocationsDropdown, m_ServicesDropdown;
    Engine::Ref<ZUIButton> m_PreLoadButton, m_ShowAdButtonFired;

private:
    void ShowCustomLocation();

    Engine::Ref<Engine::InputField> m_CustomLocation;
    Engine::Ref<Engine::SceneObject> m_CustomLocationTitle;
    Engine::Ref<ZUIButton> m_RefreshCache, m_PreloadServiceButtonFired;
};

class QAMainPanel : public BaseDebuggerUI {};
