#pragma once
// A fixture with the game's own screens for parents, its texts and its configurations, over an empty menu.

#include "tests/support/EngineTest.h"

#include "LoadHooks.h"
#include "RegisterGame.h"
#include "core/singletons/CoreServices.h"
#include "engine/base/Random.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Sprite.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "localization/LocalizationService.h"
#include "parents/gate/AgeGate.h"
#include "shell/cameras/CameraManager.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/View.h"
#include "telemetry/PrintingTelemetryService.h"
#include "telemetry/TelemetryServiceManager.h"
#include "telemetry/ZuvekTelemetry.h"
#include "tests/support/TemporaryFolder.h"

using namespace Engine;

class ParentsTest : TemporaryFolder, public EngineTest {
protected:
    ParentsTest() {
        RegisterGame();
        m_Loop.Add(std::make_unique<Input>());
        m_Loop.Add(std::make_unique<CanvasSystem>());
        Screen::SetSize(1024, 768);
        RunHooksBeforeFirstScene();
        CoreServices::Set<ILocalizationService>(std::make_shared<LocalizationService>(std::vector<LocalizedFont>()));
        GetTexts().SetLocale(*Locale::Parse("en"));
        ZuvekTelemetry::Initialize();
        TelemetryServiceManager::CreateService<Events>();
        CameraManager::Init();
        WriteContent("Scenes/Menu.scene", "<Object name='Menu'><View/></Object>");
        WriteContent("XML/Flow/Test.xml", R"(<flow><view key="MENU" name="Menu"/></flow>)");
        FlowManager::Instance().Initialize("XML/Flow", "MENU");
        FlowManager::Instance().Launch();
        Step(3);
    }

    static ILocalizationService& GetTexts() { return *CoreServices::Get<ILocalizationService>(); }
    static const std::string& GetViewKey() { return FlowManager::Instance().CurrentView()->Key(); }
    static SceneObject* FindIfThere(std::string_view name) {
        return FlowManager::Instance().CurrentView()->GetObject().FindBelow(name);
    }
    static SceneObject& Find(std::string_view name) {
        if (SceneObject* found = FindIfThere(name)) return *found;
        throw std::runtime_error(Text::Format("{0} has no '{1}'.", GetViewKey(), name));
    }
    void Tap(std::string_view name) {
        InputFeed::PressFinger(
            1, CameraManager::Instance().GUICamera()->WorldToScreen(Find(name).GetTransform().GetPosition()).XY());
        Step();
        InputFeed::LiftFinger(1);
        Step(3);
    }

    static AgeGate& GetGate() { return *Scenes::FindFirst<AgeGate>(); }
    static std::string Read(IAgeGateLabels::eLabel label) { return GetGate().Labels()->GetText(label); }
    static std::string ReadDigits() {
        std::string digits = Text::Replaced(Read(IAgeGateLabels::eLabel::ChallengePrompt), ", ", "");
        int digit = 0;
        for (const auto word : Text::Split("zero one two three four five six seven eight nine", ' '))
            digits = Text::Replaced(digits, word, Text::From(digit++));
        return digits;
    }
    void Enter(std::string_view digits) {
        for (const char digit : digits)
            Tap(std::string("Key") + digit);
    }
    void PassGate() {
        Enter(ReadDigits());
        StepSeconds(1.6f);
    }
    void FailGate() {
        while (GetViewKey() == "AGE_GATE")
            Tap(ReadDigits().starts_with('5') ? "Key4" : "Key5");
        StepSeconds(1.6f);
    }

    Callback<> Note(const char* what) {
        return {&m_Owner, [this, what] { m_Heard += std::string(what) + " "; }};
    }
    // Its parameters.
    static std::string GetLastEvent(std::string_view name) {
        return TelemetryServiceManager::GetService<Events>()->last[name];
    }

    Object m_Owner;
    std::string m_Heard;

private:
    struct Events : PrintingTelemetryService {
        static constexpr const char* TypeName = "EventsTelemetryService";
        void LogEvent(std::string_view name, const TelemetryParameters& parameters) override {
            last[name].clear();
            for (const auto& [key, value] : parameters)
                last[name] += key + "=" + value + " ";
        }
        void StartTimedEvent(std::string_view, const TelemetryParameters&) override {}
        void EndTimedEvent(std::string_view, const TelemetryParameters&) override {}
        OrderedMap<std::string> last;
    };
};
