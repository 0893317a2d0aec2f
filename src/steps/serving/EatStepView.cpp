#include "steps/serving/EatStepView.h"

#include "audio/voice/VOData.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/Dessert.h"
#include "core/pause/PauseManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Image.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "graphics/drawing/CanvasEvaluation.h"
#include "graphics/drawing/DrawingHelper.h"
#include "graphics/effects/Afterimage.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/run/IRecipeGallery.h"
#include "recipes/run/RecipeManager.h"
#include "steps/serving/EatSceneSetup.h"
#include "techniques/canvases/eating/Crumbs.h"
#include "techniques/canvases/eating/EatingCanvas.h"

#include <algorithm>

using namespace Engine;
using TouchState = TouchableComponent::TouchableComponentState;

static constexpr const char* PhotoProperty = "_SrcTex";

void EatStepView::Describe(Class<EatStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("eatHint", &EatStepView::m_EatHint);
    type.Field("canvas", &EatStepView::m_Canvas).Needed().Field("resetButton", &EatStepView::m_ResetButton).Needed();
}

// --- Loading

void EatStepView::OnCreated() {
    RecipeStepView::OnCreated();
    m_Canvas->GetRenderer()->SetEnabled(false);
}

void EatStepView::OnStepViewLoaded(const Parameters& parameters) {
    RecipeStepView::OnStepViewLoaded(parameters);
    m_CanvasEvaluation = GetComponentInChildren<CanvasEvaluation>(Inactive::Included);
    m_Canvas->RegisterObserver(*this);
    m_ResetButton->RegisterObserver(*this);
    Probes::Register("eaten", this, [this] { return Text::From(int(m_CanvasEvaluation->GetPercentage() * 100.0f)); });
}

void EatStepView::LoadStep() {
    RecipeStepView::LoadStep();
    m_RecipeItem =
        RecipeManager::Instance().GetRecipeItem(GetStep()->RetrieveComponentIDByTag(EatRecipeStep::ITEM_TAG));
    m_EatableParent = m_RecipeItem ? m_RecipeItem->DecorativeAnchor() : nullptr;
    if (m_EatableParent) m_EatableParent->SetActive(true); // whoever comes back finds it eaten
    HideResetButton();
}

EatSceneSetup* EatStepView::CustomSceneSetup() const {
    return dynamic_cast<EatSceneSetup*>(GetSceneSetup());
}

// --- The photo takes the place of the food

void EatStepView::StartOpeningSequence() {
    RegisterRecipeItemWithSceneSetup();
    RecipeStepView::StartOpeningSequence();
}

void EatStepView::RegisterRecipeItemWithSceneSetup() {
    const SceneObject* anchor = CustomSceneSetup() ? CustomSceneSetup()->DessertAnchor() : nullptr;
    if (!m_RecipeItem || !anchor) return;
    const Transform& place = anchor->GetTransform();
    RegisterRecipeItem(*m_RecipeItem, place.GetPosition(), place.GetLocalScale(), true, false);
}

void EatStepView::OnDisplayCompleted() {
    m_FadeOutTimer = FADE_OUT_TIME;
}

void EatStepView::OnUpdate() {
    RecipeStepView::OnUpdate();
    if (PauseManager::Instance().IsPaused()) return;
    if (std::exchange(m_ShouldInitialize, false)) Initialize();
    UpdateFadeOut();
    UpdatePhoto();
    if (m_ResetTimer > 0.0f && (m_ResetTimer -= Time::Delta()) <= 0.0f) ShowResetButton();
}

void EatStepView::UpdateFadeOut() {
    if (m_FadeOutTimer <= 0.0f) return;
    m_FadeOutTimer -= Time::Delta();
    SetNonEatableAlpha(Clamp01(m_FadeOutTimer / FADE_OUT_TIME));
    if (m_FadeOutTimer <= 0.0f) OnFadeOutCompleted();
}

void EatStepView::SetNonEatableAlpha(float alpha) {
    if (!m_EatableParent) return;
    const int eatable = Layers::Find(EATABLE_LAYER), face = Layers::Find(FACE_LAYER);
    for (ZuvekSprite* sprite : m_EatableParent->GetComponentsInChildren<ZuvekSprite>(Inactive::LeftOut))
        if (const int layer = sprite->GetObject().GetLayer(); layer != eatable && layer != face)
            sprite->SetColor(sprite->GetColor().WithAlpha(alpha));
}

void EatStepView::Initialize() {
    if (auto* gallery = CoreServices::Get<IRecipeGallery>()) gallery->TakeDessertPhoto(*this);
    m_IsWaitingForPhoto = true;
}

void EatStepView::UpdatePhoto() {
    if (!m_IsWaitingForPhoto) return;
    auto* gallery = CoreServices::Get<IRecipeGallery>();
    if (gallery && !gallery->CollectDessertPhoto(m_EatableTexture)) return;
    m_IsWaitingForPhoto = false;
    ResetCanvas(true);
    OnViewOpened();
}

void EatStepView::ResetCanvas(bool generateCheckpoints) {
    HideResetButton();
    if (!m_EatableParent || !m_EatableTexture) return;
    Renderer& renderer = *m_Canvas->GetRenderer();
    m_Canvas->Enable(*m_EatableParent);
    renderer.GetMaterial()->SetTexture(PhotoProperty, m_EatableTexture);
    if (generateCheckpoints) m_Canvas->GenerateReadableTextureCheckpoints(renderer, PhotoProperty);
    m_EatableParent->SetActive(false);
    renderer.SetEnabled(true);
    m_Canvas->Clear(Color::Clear);
    const Vector3 place = m_Canvas->GetTransform().GetPosition();
    m_Canvas->GetTransform().SetPosition({place.x, place.y, GetNearestRendererPositionFromCamera() - 1.0f});
    PointAtFood();
    ResumePrompt();
}

// The middle of a dish may be a bare plate. The hand taps where most food is within a bite, not far from there.
void EatStepView::PointAtFood() {
    if (!m_EatHint) return;
    constexpr float Bite = 45.0f, WorthOfWay = 0.2f;
    Transform& hint = m_EatHint->GetTransform();
    const Vector2 middle = hint.GetPosition().XY();
    std::vector<Vector2> food;
    m_CanvasEvaluation->CollectMissedPlaces(food);
    const auto best = std::ranges::max_element(food, {}, [&](Vector2 place) {
        const auto isBitten = [=](Vector2 other) { return (other - place).SquareLength() <= Bite * Bite; };
        return float(std::ranges::count_if(food, isBitten)) - Distance(place, middle) * WorthOfWay;
    });
    if (best != food.end()) hint.SetPosition({*best, hint.GetPosition().z});
    m_EatHint->SetActive(true);
}

float EatStepView::GetNearestRendererPositionFromCamera() const {
    std::optional<float> nearest;
    for (const Renderer* renderer : m_RecipeItem->GetComponentsInChildren<Renderer>(Inactive::Included)) {
        const float z = renderer->GetTransform().GetPosition().z;
        nearest = std::min(nearest.value_or(z), z);
    }
    return nearest.value_or(0.0f);
}

// --- Eating

void EatStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    ColorCrumbs();
    if (m_CanvasEvaluation->CheckpointsHaveBeenGenerated()) return;
    Log::Warning("{0}: there is nothing to eat.", GetStep() ? GetStep()->Place() : Key());
    if (m_EatHint) m_EatHint->SetActive(false);
    ShowNextButton(); // no bite will ever bring it
}

// What the photo of the food shows, wherever it lies on the screen.
static std::vector<Crumbs::Spot> PickSpots(const Renderer& canvas, const Texture& photo) {
    constexpr float Step = 10.0f;
    const Image picture = photo.ReadImage();
    const Vector2 scale = canvas.GetSharedMaterial()->GetTextureScale(PhotoProperty);
    const Bounds bounds = canvas.GetBounds();
    std::vector<Crumbs::Spot> spots;
    for (float y = bounds.Min().y; y < bounds.Max().y; y += Step)
        for (float x = bounds.Min().x; x < bounds.Max().x; x += Step) {
            bool isInside;
            const Vector2 pixel =
                DrawingHelper::WorldPositionToTexturePosition({x, y}, canvas, photo.GetSize(), scale, isInside);
            const Color color = picture.GetPixel(int(pixel.x), int(pixel.y));
            if (isInside && color.a >= 1.0f) spots.push_back({{x, y}, color});
        }
    return spots;
}

void EatStepView::ColorCrumbs() {
    Crumbs& crumbs = m_Canvas->GetCrumbs();
    if (auto* dessert = dynamic_cast<Dessert*>(m_RecipeItem.Get()))
        crumbs.SetColors(dessert->DessertColors());
    else if (const auto* bowl = dynamic_cast<const Bowl*>(m_RecipeItem.Get()))
        crumbs.SetColors({bowl->GetAverageTint()});
    // Those are for where the photo tells nothing: whoever bites into a cherry sees it crumble.
    if (m_EatableTexture) crumbs.SetSpots(PickSpots(*m_Canvas->GetRenderer(), *m_EatableTexture));
}

void EatStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (m_ResetButton->IsFired(subject, args)) {
        Afterimage::Leave(); // all of it is back at once
        ResetCanvas(false);
    } else if (const auto* evaluation = args.AsObject<CanvasEvaluation>()) {
        if (evaluation->GetPercentage() >= 1.0f) OnEatingCompleted();
    } else if (args == Value(TouchState::TouchEnded)) {
        if (m_CanvasEvaluation->GetPercentage() >= 1.0f) ResumePrompt();
    } else if (args == Value(TouchState::TouchBegan)) {
        OnBite();
    }
}

void EatStepView::OnBite() {
    PausePrompt();
    if (StepState() == eStepState::PLAYING && GetNextButton() && !GetNextButton()->GetObject().IsActive())
        ShowNextButton();
    if (m_EatHint) m_EatHint->SetActive(false);
}

void EatStepView::OnEatingCompleted() {
    m_ResetTimer = WAIT_TIME_BEFORE_SHOWING_RESET_BUTTON;
    m_Canvas->Disable();
}

void EatStepView::ShowResetButton() {
    m_ResetButton->GetObject().SetActive(true);
}

void EatStepView::HideResetButton() {
    m_ResetTimer = 0.0f;
    m_ResetButton->GetObject().SetActive(false);
}

// Nobody is invited to an empty plate: the player hears once how to go on.
bool EatStepView::PlayPromptVO(std::string_view promptVOKey) {
    if (!m_ResetButton->GetObject().IsActive()) return RecipeStepView::PlayPromptVO(promptVOKey);
    VOController::Instance().PlayVO(VOData::RECIPES_PROMPT_NEXT_BUTTON);
    PausePrompt();
    return false;
}

// --- Leaving

void EatStepView::OnStepChanged() {
    RecipeStepView::OnStepChanged();
    HideResetButton();
}

void EatStepView::OnPreviousStep() {
    RecipeStepView::OnPreviousStep();
    if (!m_EatableParent) return;
    m_EatableParent->SetActive(true);
    SetNonEatableAlpha(1.0f);
}

void EatStepView::Reset() {
    RecipeStepView::Reset();
    if (m_EatableParent) m_EatableParent->SetActive(true);
}

void EatStepView::OnDestroyed() {
    RecipeStepView::OnDestroyed();
    if (m_Canvas) m_Canvas->UnregisterObserver(*this);
    m_EatableTexture = nullptr;
}
