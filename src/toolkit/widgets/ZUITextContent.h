#pragma once
// A long text of many lines, each a child for the group beside it to arrange. A line that holds <img src="…"/> is that
// picture of the game's content. Owned by its scene object; the lines belong to the two pools.

#include "engine/base/Event.h"
#include "engine/canvas/TextGraphic.h"
#include "engine/graphics/text/TextMesh.h"

class CanvasElementEvents;
class ZUIImagePool;
class ZUITextPool;

class ZUITextContent : public Engine::Component {
public:
    static void Describe(Engine::Class<ZUITextContent>& type);

    Engine::Event<> LayoutCompleted;

    // Also while it is switched off.
    void SetValue(std::string_view value);

protected:
    void OnCreated() override { HandOverFontData(); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    CanvasElementEvents& GetEvents();
    void HandOverFontData();
    void ReleaseLines();
    void AddText(std::string_view line);
    void AddPicture(std::string_view path);
    void OnLayoutCompleted() { LayoutCompleted.Raise(); }

    Engine::TextAnchor m_TextAlignment = Engine::TextAnchor::MiddleCenter;
    Engine::FontData m_FontData;
    Engine::Ref<ZUIImagePool> m_ImagePool;
    Engine::Ref<ZUITextPool> m_TextPool;
    Engine::Ref<CanvasElementEvents> m_CanvasElementEvents;
};
