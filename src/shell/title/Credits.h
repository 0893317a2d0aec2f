#pragma once
// The credits as a roll of lines that moves up through a window, by itself or under a finger. Placed in scenes, beside
// a collider; it owns its lines, and never has more than a hundred of them at a time.

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "input/touch/TouchableComponent.h"
#include "shell/title/DragGlide.h"

#include <deque>

namespace Engine {
class Shader;
class Template;
} // namespace Engine

class Credits : public Engine::Component, public ITouchable {
public:
    enum class TextType { SectionTitle, Heading, Name, Copyright, Image };
    using OnCreditsOver = Engine::Callback<>;
    static void Describe(Engine::Class<Credits>& type);

    // The callback comes each time that the last line has left.
    void StartCredits(OnCreditsOver creditsOverCallBack);
    void FlushCredits();
    void ConsoleLog() const;

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override { m_TouchableComponent = nullptr; }

private:
    struct CreditsInfo {
        std::string m_Text;
        size_t m_ImageIndex = 0;
        TextType m_TextType = TextType::Name;
    };
    struct Line {
        Engine::Ref<Engine::SceneObject> object;
        float height = 0.0f;
    };

    void LoadCredits();
    void InitCreditsComponents();
    Line InstantiateCreditsComponent(const CreditsInfo& entry);
    float GetTextSize(TextType type) const;
    void RecycleTopLine();
    void EndRoll();
    void MoveWithDelta(float delta);

    std::string m_FileName; // below "XML/Credits/EN/"
    std::shared_ptr<Engine::Template> m_CreditsTextLineObj;
    std::vector<std::shared_ptr<Engine::Template>> m_ImageObjects;
    Engine::Ref<Engine::SceneObject> m_TopLimitTransform, m_BottomLimitTransform;         // where lines end and begin
    Engine::Ref<Engine::SceneObject> m_TopClipLimitTransform, m_BottomClipLimitTransform; // the window
    float m_ScrollSpeed = 50.0f;
    float m_SectionNameTextSize = 10.0f, m_HeadingTextSize = 10.0f, m_NameTextSize = 10.0f, m_CopyrightTextSize = 10.0f;
    Engine::Color m_TextColor = Engine::Color::White;
    bool m_IsAutoScroll = false, m_IsLooping = false;
    std::shared_ptr<Engine::Shader> m_ClippingTextMeshShader, m_ClippingImageShader;
    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Interface6;

    std::vector<CreditsInfo> m_CreditsInfoList;
    bool m_IsLoaded = false;
    std::deque<Line> m_CreditsComponents; // the highest first
    size_t m_CreditsInfoNextIndex = 0;
    bool m_IsScrolling = false; // started, and not yet over
    bool m_IsHeld = false;
    DragGlide m_Drag;
    OnCreditsOver m_OnCreditsOver;
    std::unique_ptr<TouchableComponent> m_TouchableComponent;
};
