#pragma once
// Fills a tray with one tab of its step's data: makes the list and its entries from templates, gives them their icons,
// and keeps them inside the tray's band. It owns the list until the next tab.

#include "engine/scene/Component.h"
#include "input/trays/TrayData.h"

#include <memory>

class ScrollData;
class ScrollDataItem;
class ScrollItemController;
class ScrollTouchController;
class ZuvekSpriteAtlasData;
namespace Engine {
class Shader;
}

class TrayDataController : public Engine::Component {
public:
    static void Describe(Engine::Class<TrayDataController>& type);
    static constexpr const char* CLEAR_ID = "Clear";

    ScrollItemController* GetScrollItemController() const { return m_ScrollItemController.Get(); }
    ScrollTouchController* GetScrollTouchController() const { return m_ScrollTouchController.Get(); }
    ScrollData* CurrentScrollData() const { return m_ScrollData.Get(); } // none before a tab is loaded
    ScrollDataItem* FindEntry(std::string_view itemId) const;            // in that tab
    bool IsScrollDataVisible(const ScrollDataItem& entry) const;

    // Takes the present step's data and loads its first tab.
    void InitTrayData();
    void SetScrollData(int tabIndex);

    void PulseItem(std::string_view itemId, bool stopOthers);
    void PulseRandomItem(); // one in view, unless an entry is highlighted
    void StopPulsingItems(bool forceStop, bool tapInput, const Engine::SceneObject* container);
    void HighlightItem(std::string_view itemId);
    void SetTopItem(std::string_view itemId);
    // What an entry shows is cut off at the ends of the band, or drawn whole.
    void RefreshAssetClipping(Engine::SceneObject& shown, bool isClipped) const;

protected:
    void OnStarted() override;

private:
    void UnloadScrollData();
    void LoadClearItem(const StepScrollData& tab);
    void LoadStaticScrollDataItems(const StepScrollData& tab);
    void LoadDynamicScrollDataItems(const StepScrollData& tab);
    ScrollDataItem* ScrollItemToScrollDataItem(const StepScrollData::sScrollItem& item, const StepScrollData& tab);
    void UpdateItem(ScrollDataItem& entry, const std::shared_ptr<ZuvekSpriteAtlasData>& atlas) const;
    void ClipAll() const;
    template <class Visit>
    void ForEachPulseHint(Visit visit) const;

    Engine::Ref<ScrollItemController> m_ScrollItemController;
    Engine::Ref<ScrollTouchController> m_ScrollTouchController;
    std::shared_ptr<Engine::Shader> m_ClippingShader;
    Engine::Ref<ScrollData> m_ScrollData;
    Engine::Ref<const TrayData> m_TrayData; // the step's
    float m_DefaultTraySpacing = 0.0f;
};
