#include "autoplay/GameGuide.h"

#include "core/pause/PauseManager.h"
#include "engine/app/Application.h"
#include "engine/app/Stats.h"
#include "engine/audio/Mixer.h"
#include "engine/base/Probes.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/phone/NativeLayer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "gameui/buttons/UIButton.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/touch/GameCameras.h"
#include "input/touch/TouchBlocker.h"
#include "input/touch/TouchManager.h"
#include "parents/gate/AgeGate.h"
#include "parents/gate/AgeGateUtilities.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"
#include "recipes/screens/BaseRecipeStepView.h"
#include "shell/flow/FlowManager.h"
#include "shell/menu/MainMenuItemManager.h"

using namespace Engine;

namespace {

std::string ReadViews() {
    std::string keys;
    for (const View* view : Scenes::FindAll<View>())
        keys += (keys.empty() ? "" : ",") + view->Key();
    return keys;
}

// What of the game something above it has switched off.
std::string ReadHeld() {
    std::string held;
    if (Engine::Mixer::GetVolume() == 0.0f) held += ",sound";
    if (PauseManager::Instance().IsPaused()) held += ",play";
    if (!TouchManager::Instance().IsHandlingTouches()) held += ",touches";
    if (!FlowManager::IsInstanceNull() && !FlowManager::Instance().IsAndroidBackButtonEnabled()) held += ",back";
    return held.empty() ? "nothing" : held.substr(1);
}

std::string ReadStep() {
    if (FlowManager::IsInstanceNull() || FlowManager::Instance().IsBusy()) return {};
    const auto* view = dynamic_cast<BaseRecipeStepView*>(FlowManager::Instance().CurrentView());
    if (!view || !view->GetStep() || view->StepState() != BaseRecipeStepView::eStepState::PLAYING) return {};
    return Text::From(view->GetStep()->StepIndex() + 1);
}

std::string ReadHints() {
    std::string names;
    for (const Component* component : Scenes::FindAll<Component>()) {
        const auto* hint = dynamic_cast<const ShownHint*>(component);
        if (hint && component->IsActiveAndEnabled() && hint->IsHintShown())
            names += (names.empty() ? "" : ",") + Text::Replaced(component->GetObject().GetName(), "(Clone)", "");
    }
    return names;
}

// As a grown-up finds it: by reading.
std::string ReadGateKey() {
    const auto gates = Scenes::FindAll<AgeGate>();
    const AgeGate* gate = gates.empty() ? nullptr : gates.back(); // the one on top
    if (!gate || !gate->Labels() || gate->Result() != AgeGate::eResult::CANCELLED) return "None";
    const std::string prompt =
        Text::Replaced(gate->Labels()->GetText(IAgeGateLabels::eLabel::ChallengePrompt), "、", ",");
    const auto words = Text::Split(prompt, ',');
    const size_t place = gate->GetUserInput().size();
    for (int digit = 0; digit < 10 && place < words.size(); ++digit)
        if (AgeGateUtilities::GetLocalizedText(Text::Format("AGEGATE_{0}", digit)) == Text::Trimmed(words[place]))
            return Text::From(digit);
    return "None";
}

std::optional<Guide::TrayEntry> FindEntry(const ScrollItemController& tray, std::string_view id) {
    const ScrollData* list = tray.GetScrollData();
    const int index = list ? list->GetIndex(id) : -1;
    if (index < 0 || tray.IsScrolling() || !tray.GetBeginClippingPoint() || !tray.GetEndClippingPoint()) return {};
    Guide::TrayEntry entry;
    entry.begin = tray.GetBeginClippingPoint()->GetTransform().GetPosition();
    entry.end = tray.GetEndClippingPoint()->GetTransform().GetPosition();
    entry.liesTowardsEnd = true;
    for (const auto& cell : tray.GetItemContainers()) {
        if (!cell || !cell->GetObject().IsActive()) continue;
        entry.tray = &cell->GetObject();
        constexpr float Margin = 20.0f;
        const float place = tray.Along(cell->GetCollider().GetBounds().center);
        if (place < tray.Along(entry.begin) + Margin || place > tray.Along(entry.end) - Margin) continue;
        if (cell->GetItemId() == id) entry.cell = &cell->GetObject();
        entry.liesTowardsEnd = tray.IsLoopable() || index > list->GetIndex(cell->GetItemId());
    }
    return entry.tray ? std::optional(entry) : std::nullopt;
}

// One without a booth, as tests have them, is started all the same.
void StartRecipe(const std::string& name) {
    auto* booths = Scenes::FindFirst<MainMenuItemManager>();
    if (booths && BakingEnums::Parse<BakingEnums::eDessertTypes>(BakingEnums::AssetNameToEnum(name))) {
        booths->SetSelectedId(name);
        booths->TapBooth(name);
    } else {
        RecipeManager::Instance().LoadRecipe(name);
    }
    if (!FlowManager::Instance().IsBusy()) Application::Fail("The recipe '" + name + "' can't be started.");
}

} // namespace

GameGuide::GameGuide(const CommandLine& options)
    : m_RecipeToStart(options.Get("recipe")), m_LastStep(Text::ToInt(options.Get("until-step")).value_or(0)) {
    if (options.Has("until-step") && (m_LastStep < 1 || !options.Has("script")))
        Application::Fail("'--until-step' needs a step's number, from 1, and a '--script' that plays up to it.");
    if (options.Has("toddler") || options.Has("follow") || options.Has("kept")) m_Rules.emplace();
    const auto readSeconds = [&](const char* option) { return Text::ToFloat(options.Get(option)).value_or(0.0f); };
    if (options.Has("follow")) m_Follower.emplace(*this, readSeconds("interrupt"), readSeconds("two-hands"));
    Probes::Register("views", this, ReadViews);
    Probes::Register("step", this, ReadStep);
    Probes::Register("held", this, ReadHeld);
    Probes::Register("hint", this, ReadHints);
    Probes::Register("gateKey", this, ReadGateKey);
}

std::string GameGuide::GetFirstScene() const {
    return m_RecipeToStart.empty() ? Scenes::GetNameByIndex(0) : "MainMenu";
}

void GameGuide::BeginFrame() {
    if (m_Follower && m_RecipeToStart.empty()) {
        const Stats::Aside aside;
        m_Follower->BeginFrame();
    }
    if (m_RecipeToStart.empty() || !Probes::Has("view", "MAIN_MENU")) return;
    StartRecipe(std::exchange(m_RecipeToStart, {}));
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    if (recipe && m_LastStep > recipe->NbRecipeSteps())
        Application::Fail(Text::Format("The recipe has only {0} steps.", recipe->NbRecipeSteps()));
}

void GameGuide::EndFrame() {
    const Stats::Aside aside;
    if (m_Rules) m_Rules->Check();
}

bool GameGuide::IsAtHandover() const {
    return HasHandover() && Text::ToInt(ReadStep()).value_or(0) >= m_LastStep;
}

bool GameGuide::IsTakingTouches() const {
    if (!FlowManager::IsInstanceNull() && FlowManager::Instance().IsBusy()) return false;
    return TouchManager::IsInstanceNull() || TouchManager::Instance().IsHandlingTouches();
}

Guide::Reach GameGuide::GetReach(const SceneObject& object, Vector2 pixel) const {
    if (TouchManager::IsInstanceNull()) return Reach::None;
    Reach reach = Reach::Sure;
    for (const TouchHandler* handler : TouchManager::Instance().FindHandlersAt(pixel)) {
        const SceneObject& owner = *handler->GetOwner();
        const auto* button = owner.GetComponent<UIButton>();
        if (button && !(button->IsActive() && button->IsButtonEnabled())) continue;
        if (owner.IsBelow(object)) return reach;
        if (!handler->SwallowsTouches()) continue;
        if (button || owner.GetComponent<TouchBlocker>()) break; // these never decline
        reach = Reach::Perhaps;
    }
    return Reach::None;
}

std::optional<Guide::TrayEntry> GameGuide::FindInTray(std::string_view id) const {
    for (const auto* tray : Scenes::FindAll<ScrollItemController>())
        if (auto entry = FindEntry(*tray, id)) return entry;
    return std::nullopt;
}

// --- For what is kept of a run

std::string GameGuide::GetChapter() const {
    const View* view = FlowManager::IsInstanceNull() ? nullptr : FlowManager::Instance().CurrentView();
    const auto* stepView = dynamic_cast<const BaseRecipeStepView*>(view);
    if (stepView && stepView->GetStep())
        m_Chapter = Text::Format("{0} {1}", stepView->GetStep()->StepIndex() + 1, stepView->GetStep()->StepName());
    else if (view && !RecipeManager::Instance().CurrentRecipe())
        m_Chapter = view->Key();
    return m_Chapter; // a popup belongs to what lies below it
}

// Until the first thing leaves. While the player is praised, all that was in the air comes down.
bool GameGuide::IsChapterPlayed() const {
    using enum BaseRecipeStepView::eStepState;
    const auto isPlayed = [](const BaseRecipeStepView* view) {
        if (view->StepState() == LOADING || view->StepState() == EXITING) return false;
        if (view->GetStep()->StepComponents().IsEmpty()) return false; // it shows nothing of the dish
        const bool isPraised = view->GetStep()->ShowCheckmarkOnSuccess() || view->GetStep()->PlayConfettiOnSuccess();
        if (view->State() == View::eStateId::CLOSING && !isPraised) return false;
        const auto* things = view->GetComponent<StepItemPositionner>();
        return view->State() != View::eStateId::CLOSED &&
               (!things || things->GetCurrentState() != StepItemPositionner::eStates::HIDDING);
    };
    return std::ranges::any_of(Scenes::FindAll<BaseRecipeStepView>(), isPlayed);
}

Guide::Still GameGuide::GetStill() const {
    return {GameCameras::GetMain(), Layers::Mask("Default") | Layers::Mask("Eatable") | Layers::Mask("NonEatable")};
}

std::vector<const SceneObject*> GameGuide::FindThings() const {
    std::vector<const SceneObject*> things;
    for (const RecipeItem* item : Scenes::FindAll<RecipeItem>())
        things.push_back(&item->GetObject());
    return things;
}

std::string GameGuide::DescribeSound(std::string_view clip) const {
    const bool isSpoken = Probes::Has("voice", clip);
    const auto* step = RecipeManager::IsInstanceNull() ? nullptr : RecipeManager::Instance().GetCurrentRecipeStep();
    if (isSpoken && step) {
        const auto isAmong = [&](const RecipeStep::VOGroup& group) {
            return group.size() > 1 && std::ranges::find(group, clip, &VOController::sVOInfo::m_VOPath) != group.end();
        };
        const auto describe = [](const RecipeStep::VOGroup& group) {
            return Text::Format("says {0} or another", group.front().m_VOPath);
        };
        for (const auto* groups : {&step->IntroVOs(), &step->OutroVOs(), &step->PromoVOs(), &step->RepeatableVOs()})
            for (const auto& group : *groups)
                if (isAmong(group)) return describe(group);
        for (const auto* groups : {&step->PromptVOs(), &step->CustomVOs()})
            for (const auto& [key, group] : *groups)
                if (isAmong(group)) return describe(group);
    }
    clip.remove_prefix(clip.rfind('/') + 1); // a film's bears its whole path
    const size_t end = clip.find_last_not_of("0123456789");
    return Text::Format(isSpoken ? "says {0}" : "sound {0}", clip.substr(0, end + 1));
}

bool GameGuide::IsSoundOfWork(std::string_view clip) const {
    constexpr std::string_view Others[] = {"Music", "Panel", "Swipe", "Tap"};
    const auto isOther = [&](std::string_view begin) { return clip.starts_with(begin); };
    return std::ranges::none_of(Others, isOther) && !Probes::Has("voice", clip);
}

// --- For toddlers

std::string GameGuide::GetProgress() const {
    return Probes::Read("view") + ' ' + Probes::Read("step");
}

bool GameGuide::IsAtHome() const {
    return Probes::Has("view", "MAIN_MENU") || FlowManager::IsInstanceNull(); // a developer's scene stands alone
}

std::vector<const SceneObject*> GameGuide::FindButtons() const {
    std::vector<const SceneObject*> buttons;
    for (const UIButton* button : Scenes::FindAll<UIButton>())
        buttons.push_back(&button->GetObject());
    return buttons;
}

int GameGuide::GetRankOnWayHome(const SceneObject& button) const {
    constexpr std::string_view Names[] = {"Home", "Pause", "No", "Close", "Back", "Cancel", "Next"};
    const auto begins = [&](std::string_view name) { return button.GetName().starts_with(name); };
    return int(std::ranges::find_if(Names, begins) - Names);
}
