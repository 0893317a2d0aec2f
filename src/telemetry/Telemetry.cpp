/*
 * Translates named operations of the game into telemetry events. A catalogue, built from the
 * tables below at the first lookup, gives for each operation the event to send and its kind, which
 * decides what argument it takes and how it is sent. The Telemetry methods hand their operation's
 * name and text to TelemetryInvoker::Call, which looks it up, checks the argument and sends it
 * through ZuvekTelemetry. An unknown name is ignored, a wrong argument throws, and a failure while
 * sending is only logged.
 */
#include "telemetry/Telemetry.h"

#include "engine/base/Log.h"
#include "telemetry/ZuvekTelemetry.h"

#include <map>
#include <stdexcept>
#include <vector>

namespace {

// The kind fixes both the argument and the call: Result and Location need one text, List needs a
// list of texts, and the others need no argument at all. A new kind needs a case in Log and, if it
// takes an argument, a condition in Fits.
enum class Kind {
    Event,
    Result,   // with one text, as the parameter "result"
    Location, // with one text, as the parameter "location"
    List,     // one event for each text
    TimerStart,
    TimerEnd
};
// Owns its event name, since the names for booths are put together at run time. Entry can use
// views because it points to literals.
struct Operation {
    std::string event;
    Kind kind;
};
struct Entry {
    std::string_view operation;
    std::string_view event;
    Kind kind;
};

// First the name that callers use, then the event that goes out. The two often differ in prefix or
// capitals, so neither can be derived from the other. The start and end of a timer share one event
// name, as with Game_Timer, so that the end refers to the timer that was started.
constexpr Entry Entries[] = {
    {"MainMenuSession_Start", "IAP_First_Served_Timer", Kind::TimerStart},
    {"MainMenuIntro_Completed", "Intro_Completed", Kind::Result},
    {"MainMenuParentsCornerButton_Tapped", "ParentsCornerButton_Tapped", Kind::Location},
    {"MainMenu_PrivacyPolicy", "MainMenu_PrivacyPolicy", Kind::Event},
    {"InGameTotal_Recipes_Complete_Paid", "Total_Recipes_Complete_Paid", Kind::Result},
    {"InGameTotal_Orders_Complete_Paid", "Total_Orders_Complete_Paid", Kind::Result},
    {"InGameTotal_Decorations_Used_Paid", "Total_Decorations_Used_Paid", Kind::Result},
    {"InGameTotal_Booths_Completed_Paid", "Total_Booths_Completed_Paid", Kind::Result},
    {"InGameBooth_Select_Paid", "Booth_Select_Paid", Kind::Result},
    {"InGameGame_Start", "Game_Timer", Kind::TimerStart},
    {"InGameGame_End", "Game_Timer", Kind::TimerEnd},
    {"InGamePause", "Pause", Kind::Result},
    {"Album", "Album", Kind::Location},
    {"Album_PictureTap", "Album_PictureTap", Kind::Location},
    {"Album_Picture_Facebook_Tap", "Album_Picture_Facebook_Tap", Kind::Event},
    {"Album_Picture_Facebook_Share", "Album_Picture_Facebook_Share", Kind::Result},
    {"Album_Picture_Device_Tap", "Album_Picture_Device_Tap", Kind::Event},
    {"Album_Picture_Device_Saved", "Album_Picture_Device_Saved", Kind::Result},

    {"ParentsCornerparentscorner_Agegate_Served", "ParentsCorner_AgeGate_Served", Kind::Event},
    {"ParentsCornerparentscorner_Agegate_Status", "ParentsCorner_AgeGate_Status", Kind::Result},
    {"ParentsCornerparentscorner_Viewed", "ParentsCorner_Viewed", Kind::Event},
    {"ParentsCornersettings_Tapped", "Settings_Tapped", Kind::Event},
    {"ParentsCornersettings_Language", "Settings_Language", Kind::Result},
    {"ParentsCornersettings_Music", "Settings_Music", Kind::Result},
    {"ParentsCornersettings_Soundeffects", "Settings_SoundEffects", Kind::Result},
    {"ParentsCornersettings_Voiceovers", "Settings_VoiceOvers", Kind::Result},
    {"CrossPromotionannouncement_Served", "Announcement_Served", Kind::Result},
    {"CrossPromotionannouncement_Tapped", "Announcement_Tapped", Kind::Result},
    {"CrossPromotionannouncement_Code_Served", "Announcement_Code_Served", Kind::Result},
    {"CrossPromotionannouncement_Code_Result", "Announcement_Code_Result", Kind::Result},
    {"CrossPromotionmoreapps_Button_Served", "MoreApps_Button_Served", Kind::Location},
    {"CrossPromotionmoreapps_Button_Tapped", "MoreApps_Button_Tapped", Kind::Location},
    {"RateThisApprateapppopup_Served", "RateAppPopUp_Served", Kind::Event},
    {"RateThisApprateapppopup_Rate", "RateAppPopUp_Rate", Kind::Event},
    {"RateThisApprateapppopup_Cancel", "RateAppPopUp_Cancel", Kind::Event},
    {"RateThisApprateapppopup_Email_Tap", "RateAppPopUp_Email_Tap", Kind::Event},
    {"RateThisApprateapppopup_Email_Numbercodeserved", "RateAppPopUp_Email_NumberCodeServed", Kind::Event},
    {"RateThisApprateapppopup_Email_Sent", "RateAppPopUp_Email_Sent", Kind::Event},
};

// What happens in a booth: the operation is the event's name with "InGame" before it.
constexpr std::pair<std::string_view, Kind> FruitPieEvents[] = {
    {"Step01_Ingredients", Kind::Event},
    {"Step02_Butter", Kind::Event},
    {"Step03_Pour", Kind::Event},
    {"Step04_ApplianceSelect", Kind::Result},
    {"Step05_ApplianceComplete", Kind::Event},
    {"Step06_RollingPin", Kind::Event},
    {"Step07_CookieCutter", Kind::Result},
    {"Step08_Fruit1Select", Kind::Result},
    {"Step09_KnifeSelect", Kind::Result},
    {"Step10_Cutting1Complete", Kind::Event},
    {"Step11_Fruit2Select", Kind::Result},
    {"Step12_Cutting2Complete", Kind::Event},
    {"Step13_Fruit3Select", Kind::Result},
    {"Step14_Cutting3Complete", Kind::Event},
    {"Step15_Sugar", Kind::Event},
    {"Step16_ExtrasSelect", Kind::Result},
    {"Step17_ExtrasComplete", Kind::Event},
    {"Step18_Stir", Kind::Event},
    {"Step19_PieFill", Kind::Event},
    {"Step20_PiePinch", Kind::Event},
    {"Step21_OvenSelect", Kind::Result},
    {"Step22_OvenTimer", Kind::Event},
    {"Step23_PipingSelect", Kind::Result},
    {"Step24_IcingColour", Kind::List},
    {"Step25_Toppings", Kind::List},
    {"Step26_Toppers", Kind::List},
    {"Step27_Character", Kind::List},
    {"Step28_Eat", Kind::Event},
    {"Step29_End", Kind::Result},
    {"Order_Served_Paid", Kind::Result},
    {"Order_Complete_Paid", Kind::Result},
    {"Decoration_Choice_Paid", Kind::Result},
    {"Ribbons_Awarded", Kind::Result},
};
// Shared by all booths but FP, which has its own table of steps above.
constexpr std::pair<std::string_view, Kind> OtherBoothEvents[] = {
    {"Started", Kind::Event},          {"Completed", Kind::Event},          {"Order_Served", Kind::Result},
    {"Order_Completed", Kind::Result}, {"Decoration_Choice", Kind::Result}, {"Ribbons_Awarded", Kind::Result},
};

// The transparent std::less<> lets FindOperation search with a string_view without making a string
// first. Entries are assigned by key, so if a name occurs twice the later one replaces the earlier
// without notice.
std::map<std::string, Operation, std::less<>> MakeCatalogue() {
    std::map<std::string, Operation, std::less<>> catalogue;
    for (const Entry& entry : Entries)
        catalogue[std::string(entry.operation)] = {std::string(entry.event), entry.kind};
    auto addBooth = [&](const std::string& booth, const auto& events) {
        for (const auto& [event, kind] : events) {
            const std::string name = booth + "_" + std::string(event);
            // For "FP" and "Step02_Butter" the operation is "InGameFP_Step02_Butter" and the event
            // "FP_Step02_Butter".
            catalogue["InGame" + name] = {name, kind};
        }
        // These come on top of the booth's table: "InGameTimer_Slush_Start" and
        // "InGameTimer_Slush_End" start and end the one timed event "Timer_Slush".
        catalogue["InGameTimer_" + booth + "_Start"] = {"Timer_" + booth, Kind::TimerStart};
        catalogue["InGameTimer_" + booth + "_End"] = {"Timer_" + booth, Kind::TimerEnd};
    };
    addBooth("FP", FruitPieEvents);
    for (const char* booth : {"Doughnuts", "FrenchToast", "Slush", "Kabob"})
        addBooth(booth, OtherBoothEvents);
    return catalogue;
}

using Texts = std::vector<std::string>;

// Takes the argument out of the value without checking it, so Fits must have accepted it for this
// kind before. Call sees to that.
void Log(const Operation& operation, const Engine::Value& param) {
    switch (operation.kind) {
    case Kind::Event:
        return ZuvekTelemetry::LogEvent(operation.event);
    case Kind::Result:
        return ZuvekTelemetry::LogEvent(operation.event, {{"result", *param.Get<std::string>()}});
    case Kind::Location:
        return ZuvekTelemetry::LogEvent(operation.event, {{"location", *param.Get<std::string>()}});
    case Kind::List:
        // Two texts send the same event twice, once with each text; an empty list sends nothing.
        for (const std::string& text : *param.Get<Texts>())
            ZuvekTelemetry::LogEvent(operation.event, {{"result_", text}});
        return;
    case Kind::TimerStart:
        return ZuvekTelemetry::StartTimedEvent(operation.event);
    case Kind::TimerEnd:
        return ZuvekTelemetry::EndTimedEvent(operation.event);
    }
}

// The catalogue is built once, at the first call, and never changed afterwards, so the returned
// pointer stays good for as long as the program runs normally. Null means that there is no such
// operation.
const Operation* FindOperation(std::string_view name) {
    static const auto catalogue = MakeCatalogue();
    const auto found = catalogue.find(name);
    return found == catalogue.end() ? nullptr : &found->second;
}

bool Fits(Kind kind, const Engine::Value& param) {
    if (kind == Kind::Result || kind == Kind::Location) return param.Is<std::string>();
    // Strict in both directions: a text given to an Event or a timer is refused, just as a missing
    // text is for a Result.
    return kind == Kind::List ? param.Is<Texts>() : param.IsNone();
}

} // namespace

// The way in for calls by name, with the argument as a value whose type is known only at run time.
void TelemetryInvoker::Call(std::string_view methodName, const Engine::Value& param) {
    const Operation* operation = FindOperation(methodName);
    // An unknown name ends here silently, whatever the argument; FindFault is the way to learn of
    // it.
    if (!operation) return;
    // Thrown outside the try block, so a wrong argument reaches the caller, unlike the errors
    // below.
    if (!Fits(operation->kind, param)) throw std::invalid_argument(FindFault(methodName, param));
    try {
        Log(*operation, param);
    } catch (...) {
        Engine::Log::CurrentException("Telemetry");
    }
}

// Makes the same checks as Call but sends nothing, so a name and argument can be tried beforehand.
// An empty text means that the call fits. In contrast to Call, it does report an unknown name.
std::string TelemetryInvoker::FindFault(std::string_view methodName, const Engine::Value& param) {
    const Operation* operation = FindOperation(methodName);
    if (!operation) return "there is no telemetry operation '" + std::string(methodName) + "'";
    if (Fits(operation->kind, param)) return {};
    // Reached only when the argument doesn't fit. What is neither empty nor a list is described as
    // one text.
    const char* given = param.IsNone() ? "no argument" : param.Is<Texts>() ? "a list" : "one text";
    return "the telemetry operation '" + std::string(methodName) + "' can't be called with " + given;
}

// This and the methods below give fixed names to some of the operations; the rest can be reached
// through TelemetryInvoker::Call. The text must match a catalogue name exactly, since a misspelled
// one would send nothing and raise no error.
void Telemetry::MainMenuSession_Start() {
    TelemetryInvoker::Call("MainMenuSession_Start");
}
// Fits asks for a std::string, so the view has to arrive in the value as one. The same holds for
// each method below that takes a text.
void Telemetry::MainMenuIntro_Completed(std::string_view result) {
    TelemetryInvoker::Call("MainMenuIntro_Completed", result);
}
void Telemetry::InGameBooth_Select_Paid(std::string_view result) {
    TelemetryInvoker::Call("InGameBooth_Select_Paid", result);
}
void Telemetry::InGamePause(std::string_view result) {
    TelemetryInvoker::Call("InGamePause", result);
}
// Album and Album_PictureTap are of the kind Location, so their text goes out as "location" and
// not as "result".
void Telemetry::Album(std::string_view location) {
    TelemetryInvoker::Call("Album", location);
}
void Telemetry::Album_PictureTap(std::string_view location) {
    TelemetryInvoker::Call("Album_PictureTap", location);
}
void Telemetry::Album_Picture_Device_Saved(std::string_view result) {
    TelemetryInvoker::Call("Album_Picture_Device_Saved", result);
}
