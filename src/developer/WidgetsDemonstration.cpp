/*
 * Connects the toggles, sliders, lists and input fields among its children to one report line, and
 * three buttons to dialogs. The wiring is done in OnViewLoaded by searching for types, so another
 * widget of these kinds needs no code here. The question and the story are filled in through
 * DialogBuilder and close through the same flow action.
 */
#include "developer/WidgetsDemonstration.h"

#include "engine/canvas/Dropdown.h"
#include "engine/canvas/InputField.h"
#include "engine/data/Describe.h"
#include "shell/flow/DialogBuilder.h"
#include "shell/flow/FlowManager.h"
#include "toolkit/dialogs/NetworkReachabilityDialog.h"
#include "toolkit/widgets/ZUISlider.h"
#include "toolkit/widgets/ZUIText.h"
#include "toolkit/widgets/ZUITextContent.h"
#include "toolkit/widgets/ZUIToggle.h"
#include "toolkit/widgets/effects/ShakeButtonEffect.h"

using Engine::Inactive;

// Needs nothing from the builder, which is a local of the method that opens the dialog and is gone
// when that returns.
static void Close() {
    DialogBuilder::TriggerFlowAction(FlowManager::FLOW_ACTION_CLOSE);
}

static std::string Join(const std::vector<std::string>& lines) {
    std::string text;
    // The break goes in only once the text has something in it: two lines get one break between
    // them, an empty list gives empty text, and empty lines at the top leave no trace.
    for (const std::string& line : lines)
        text += (text.empty() ? "" : "\n") + line;
    return text;
}

void WidgetsDemonstration::Describe(Engine::Class<WidgetsDemonstration>& type) {
    using Self = WidgetsDemonstration;
    type.Base<ZUIView>().Field("report", &Self::m_Report).Needed().Field("story", &Self::m_Story);
    type.Field("questionButton", &Self::m_QuestionButton).Needed().Field("storyButton", &Self::m_StoryButton).Needed();
    type.Field("offlineButton", &Self::m_OfflineButton).Needed().Field("shake", &Self::m_Shake);
}

void WidgetsDemonstration::OnViewLoaded(const Parameters& parameters) {
    ZUIView::OnViewLoaded(parameters);
    // Inactive children are included here and below, as a row that is closed now would otherwise
    // stay unconnected when it opens.
    for (auto* text : GetComponentsInChildren<ZUITextContent>(Inactive::Included))
        text->SetValue(Join(m_Story));
    // The capture copies the loop's pointer; a reference to it would dangle as soon as the loop
    // moved on.
    for (auto* toggle : GetComponentsInChildren<ZUIToggle>(Inactive::Included))
        toggle->ValueChanged.Add({this, [=, this](bool isOn) { Report(*toggle, isOn ? "on" : "off"); }});
    for (auto* slider : GetComponentsInChildren<ZUISlider>(Inactive::Included))
        slider->ValueUpdated.Add({this, [=, this](float value) { Report(*slider, Engine::Text::From(value)); }});
    // The number that comes with the event is ignored, and the list's caption is reported instead.
    for (auto* list : GetComponentsInChildren<Engine::Dropdown>(Inactive::Included))
        list->ValueChanged.Add({this, [=, this](int) { Report(*list, list->GetCaption()); }});
    for (auto* field : GetComponentsInChildren<Engine::InputField>(Inactive::Included))
        field->ValueChanged.Add({this, [=, this](const std::string& text) { Report(*field, text); }});

    // Asked for by interface, so any kind of button will do, but the object must carry one.
    m_QuestionButton->GetComponent<IZUIButton>()->Released.Add({this, [this](IZUIButton&) { AskQuestion(); }});
    m_StoryButton->GetComponent<IZUIButton>()->Released.Add({this, [this](IZUIButton&) { TellStory(); }});
    // Uses nothing of this view, so the plus makes it a plain function pointer and no owner is
    // given.
    m_OfflineButton->GetComponent<IZUIButton>()->Released.Add(
        +[](IZUIButton&) { NetworkReachabilityDialog::ShowNetworkUnreachable(); });
}

// The effect switches itself off when its row first opens.
void WidgetsDemonstration::OnUpdate() {
    // Repeated in every frame, so the effect comes back on after switching itself off.
    if (m_Shake) m_Shake->SetEnabled(true);
}

void WidgetsDemonstration::Report(const Engine::Component& widget, const std::string& value) {
    m_Report->SetValue(widget.GetObject().GetName() + ": " + value);
}

void WidgetsDemonstration::AskQuestion() {
    DialogBuilder dialog;
    dialog.TitleText = "Shall we bake?";
    dialog.MessageText = "This question watches the internet, and has a button more than others.";
    dialog.ConfirmButtonText = "Yes!";
    dialog.IsInternetEnabled = true;
    dialog.Confirmed().Add(&Close);
    dialog.Cancelled().Add(&Close);
    dialog.AddButton("Tomorrow", &Close);
    dialog.ShowDialog();
}

void WidgetsDemonstration::TellStory() {
    DialogBuilder dialog;
    dialog.TitleText = "A long story";
    dialog.ScrollMessageText = Join(m_Story);
    dialog.Confirmed().Add(&Close);
    dialog.ShowDialog();
}
