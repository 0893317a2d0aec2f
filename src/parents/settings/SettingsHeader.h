#pragma once
// What stands above and below the rows of the parents' section. Owned by their scene objects; every part may be
// missing.

#include "engine/scene/Component.h"
#include "parents/preferences/SettingsConfiguration.h"
#include "toolkit/widgets/styles/IZUIStylable.h"

class FlowButtonEffect;
class ZUIImage;
class ZUIText;

class SettingsHeader : public Engine::Component, public IZUIStylable, public ISettingsConfigurable {
public:
    static void Describe(Engine::Class<SettingsHeader>& type);

    void SetStyle(const ZUIStylePointer& style) override;
    void SetConfiguration(const SettingsConfiguration& configuration) override;

protected:
    void OnCreated() override;

private:
    Engine::Ref<ZUIImage> m_Background;
    Engine::Ref<ZUIText> m_TitleText;
    std::string m_LandscapeLocalizationKey = "SETTINGS_TITLE_LABEL";
    std::string m_PortraitLocalizationKey = "SETTINGS_TITLE_LABEL_PORTRAIT";
    Engine::Ref<FlowButtonEffect> m_HomeButtonFlowEffect;
};

class SettingsVersionText : public Engine::Component {
public:
    static void Describe(Engine::Class<SettingsVersionText>& type);

protected:
    void OnCreated() override;

private:
    Engine::Ref<ZUIText> m_Text;
};

// Hides a text that only builds with a remote experiment service would show.
class SwrveSandboxText : public Engine::Component {
public:
    static void Describe(Engine::Class<SwrveSandboxText>& type);

protected:
    void OnCreated() override;

private:
    Engine::Ref<ZUIText> m_Text;
};

// Removes itself: the screen's frame keeps clear of a notch already.
class SettingsNotchDodger : public Engine::Component {
protected:
    void OnCreated() override;
};
