/*
 * Examines the components of a loaded scene or template, each together with its origin, which
 * knows the fields as they were written and their places. CheckObjects is the way in and picks the
 * checks by the component's type and by whether other files build on this one. The checks read
 * loaded values through FindValue and written ones from the origin, and put what they find into
 * the shared Faults. FindSpriteFault words the faults about pictures and can be called from
 * outside too.
 */
#include "tools/check_content/Objects.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "gameui/buttons/TelemetryEventObserver.h"
#include "graphics/sprites/SpriteFamily.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteAnimationData.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"
#include "shell/flow/FlowGraph.h"
#include "telemetry/Telemetry.h"
#include "tools/check_content/Faults.h"

using namespace Engine;

namespace {

using Origin = SceneFile::Origin;
using Atlases = std::vector<const ZuvekSpriteAtlasData*>;

// Where a component may look for the picture that a field names. An icon has a sprite of its own; else all atlases and
// sprites count that the component is given, and without any, those of its object.
Atlases FindAtlases(const Component& component, std::string_view field) {
    // These are plain pointers that own nothing, so the list is good only while something else
    // holds the atlases.
    Atlases atlases;
    auto add = [&](const ZuvekSprite* sprite) {
        if (sprite && sprite->GetAtlasData()) atlases.push_back(sprite->GetAtlasData().get());
    };
    const bool isOfIcon = Text::Lower(field).find("icon") != std::string::npos;
    for (const Field* other : component.GetClass().GetFields()) {
        if (const auto* atlas = FindValue<std::shared_ptr<ZuvekSpriteAtlasData>>(component, other->name);
            atlas && *atlas)
            atlases.push_back(atlas->get());
        const auto* sprite = FindValue<Ref<ZuvekSprite>>(component, other->name);
        // For a field like "leftSpriteName" the sprite in "iconSprite" is skipped: a picture that
        // only the icon's atlas has would otherwise pass.
        if (sprite && (isOfIcon || other->name != "iconSprite")) add(sprite->Get());
    }
    // Only a component that names no atlas or sprite itself gets here. Inactive children count, as
    // they may be shown later.
    if (atlases.empty()) std::ranges::for_each(component.GetComponentsInChildren<ZuvekSprite>(Inactive::Included), add);
    return atlases;
}

void CheckSpriteNames(const Component& component, const Origin& origin, Faults& faults) {
    for (const auto& [field, given] : origin.fields) {
        const std::string lower = Text::Lower(field);
        // The endings match in any case, so "leftSpriteName" and "SpriteNames" both count, while
        // "currentSprite" must be written just so.
        if (field != "currentSprite" && !lower.ends_with("spritename") && !lower.ends_with("spritenames")) continue;
        std::vector<std::string> names;
        // A field has one type, so at most one of these two lines finds a value. With any other
        // type the names stay empty and nothing is checked.
        if (FindValue<std::string>(component, field)) names = {given.text}; // a sprite has put its first in its place
        if (const auto* several = FindValue<std::vector<std::string>>(component, field)) names = *several;
        const Atlases atlases = FindAtlases(component, field);
        for (const std::string& name : names) {
            auto hasIt = [&](const auto* atlas) { return atlas->FindSprite(name) >= 0; };
            // One atlas with the picture is enough. Without any atlas there is nothing to judge
            // by, and an empty name asks for no picture. The message names the first atlas even if
            // several were searched.
            if (!atlases.empty() && !name.empty() && std::ranges::none_of(atlases, hasIt))
                faults.Add(given.place, "field '" + field + "' - " + FindSpriteFault(*atlases.front(), name));
        }
    }
}

void CheckFamily(const SpriteFamily& family, const Origin& origin, Faults& faults) {
    // FindValue gives null unless both name and type fit, so these two fields of SpriteFamily must
    // stay strings under these names, or be changed here as well.
    const std::string& model = *FindValue<std::string>(family, "model");
    const std::string& name = *FindValue<std::string>(family, "familyName");
    for (const auto* sprite : family.GetComponentsInChildren<ZuvekSprite>(Inactive::Included)) {
        const std::string& shown = sprite->GetCurrentSprite();
        if (!sprite->GetAtlasData() || !shown.starts_with(model + "_")) continue;
        // With the model "Bear", the family "Fox" and the shown sprite "Bear_Paws", the rest from
        // position 4 is "_Paws", and the atlas must have "Fox_Paws". Sprites that don't start with
        // "Bear_" aren't part of the exchange and were skipped above.
        const std::string fault = FindSpriteFault(*sprite->GetAtlasData(), name + shown.substr(model.size()));
        if (!fault.empty()) faults.Add(origin.place, fault);
    }
}

void CheckFrames(const ZuvekSpriteAnimationData& data, const Origin& origin, Faults& faults) {
    // Each frame is held against its own atlas; a frame without one is passed over.
    for (const ZuvekSpriteAnimationClip& clip : data.GetAnimationClips())
        for (const ZuvekSpriteAnimationFrame& frame : clip.m_ClipFrames)
            if (frame.m_SpriteAtlas && frame.m_SpriteAtlas->FindSprite(frame.m_SpriteName) < 0)
                faults.Add(origin.place, "clip '" + clip.m_ClipName + "' - " +
                                             FindSpriteFault(*frame.m_SpriteAtlas, frame.m_SpriteName));
}

void CheckClips(const ClipPlayer& player, const Origin& origin, Faults& faults) {
    // A copy, so that adding the default clip and dropping the empty entries leaves the player as
    // it is.
    auto clips = *FindValue<std::vector<std::shared_ptr<Clip>>>(player, "clips");
    clips.push_back(*FindValue<std::shared_ptr<Clip>>(player, "defaultClip"));
    std::erase(clips, nullptr);
    for (const auto& clip : clips) {
        for (const Clip::Track& track : clip->GetTracks()) {
            // An empty path means the player's own object, which the message shows as ".".
            const SceneObject* object =
                track.path.empty() ? &player.GetObject() : player.GetObject().FindChild(track.path);
            // A component of a derived class will do. This reads track.component, so it may only
            // be called after the test for null below; a track without a component needs nothing
            // but the object.
            auto isDriven = [&](const auto& component) { return component->GetClass().DerivesFrom(*track.component); };
            const std::string start =
                "the clip '" + clip->GetName() + "' keys '" + (track.path.empty() ? "." : track.path);
            if (!object)
                faults.Add(origin.place, start + "', which isn't there");
            else if (track.component && std::ranges::none_of(object->GetAllComponents(), isDriven))
                faults.Add(origin.place, start + "', which has no " + track.component->GetName());
        }
    }
}

void CheckTelemetry(const TelemetryEventObserver& observer, const Origin& origin, Faults& faults) {
    const std::string& parameter = *FindValue<std::string>(observer, "telemetryParam");
    // The event's name is put together from two fields: "Share" becomes "Share_Paid" if isPaid is
    // set. An empty parameter is passed on as no argument at all, not as an empty text.
    const std::string name = *FindValue<std::string>(observer, "telemetryMethodName") +
                             (*FindValue<bool>(observer, "isPaid") ? "_Paid" : "");
    const std::string fault = TelemetryInvoker::FindFault(name, parameter.empty() ? Value() : Value(parameter));
    if (!fault.empty()) faults.Add(origin.place, fault);
}

void CheckNeededFields(const Component& component, const Origin& origin, Faults& faults) {
    // What counts is whether the field was written in the file. A value that the component has by
    // default doesn't fulfil the need, and a written one does even if it equals the default.
    for (const Field* field : component.GetClass().GetFields())
        if (field->isNeeded && !origin.fields.contains(field->name))
            faults.Add(origin.place, "<" + component.GetClass().GetName() + "> needs the field '" + field->name + "'");
}

void CheckActions(const Component& component, const Origin& origin, const FlowGraph& flow, Faults& faults) {
    for (const auto& [field, given] : origin.fields) {
        // Fields are told by their names, such as "nextFlowAction", and must also hold a string.
        // An empty action is taken as none and passes.
        const bool isAction = field == "action" || field.ends_with("FlowAction") || field.ends_with("CompleteAction");
        if (isAction && FindValue<std::string>(component, field) && !given.text.empty() && !flow.HasAction(given.text))
            faults.Add(given.place, "no screen has the flow action '" + given.text + "'");
    }
}

} // namespace

void CheckObjects(const SceneFile::Examination& file, bool isUsedByOthers, const FlowGraph& flow, Faults& faults) {
    for (const auto& [component, origin] : file.origins) {
        CheckSpriteNames(*component, origin, faults);
        CheckActions(*component, origin, flow, faults);
        if (const auto* data = dynamic_cast<const ZuvekSpriteAnimationData*>(component))
            CheckFrames(*data, origin, faults);
        // The checks above judge only what is already filled in. Those below could complain of
        // something that the using file has yet to supply.
        if (isUsedByOthers) continue;
        CheckNeededFields(*component, origin, faults);
        if (const auto* family = dynamic_cast<const SpriteFamily*>(component)) CheckFamily(*family, origin, faults);
        if (const auto* player = dynamic_cast<const ClipPlayer*>(component)) CheckClips(*player, origin, faults);
        if (const auto* observer = dynamic_cast<const TelemetryEventObserver*>(component))
            CheckTelemetry(*observer, origin, faults);
    }
}

std::string FindSpriteFault(const ZuvekSpriteAtlasData& atlas, std::string_view name) {
    // A negative index means that the picture isn't there.
    return atlas.FindSprite(name) >= 0 ? ""
                                       : Text::Format("the atlas '{0}' has no sprite '{1}'", atlas.GetPath(), name);
}
