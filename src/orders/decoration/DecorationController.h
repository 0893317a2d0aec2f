#pragma once
// Something that can be decorated: it names its anchors, gives them back what was saved, and puts chosen items on
// them. A press on one of the anchors that it observes lets its builder offer what fits there.

#include "core/observers/SubjectObserver.h"

class DecorationAnchor;
class DecorationBuilder;
class DecorationDataItem;

class DecorationController : public SubjectObserver {
public:
    static void Describe(Engine::Class<DecorationController>& type);

    const std::string& ControllerId() const { return m_ControllerId; }
    const std::vector<Engine::Ref<DecorationAnchor>>& Anchors() const { return m_Anchors; }
    std::vector<DecorationAnchor*> GetAnchors(std::string_view anchorType) const;
    DecorationAnchor* CurrentAnchor() const { return m_CurrentAnchor.Get(); }
    void SetDecorationBuilder(DecorationBuilder* builder);

    // Their ids are "ID_000_007": the order of the list is part of every player's save.
    virtual void InitAnchors(int controllerIndex);
    // What is saved stays.
    void ClearAnchors();
    void EnableAnchors(bool enable);

    // Without an anchor it goes to the current one, or on to the next if that shows it already.
    virtual void OnItemSelected(DecorationDataItem* item, DecorationAnchor* anchor);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    void NameAnchors(int controllerIndex);

    bool m_LoadAssetsAutomatically = true;

private:
    DecorationAnchor* FindFirstAvailableAnchor(std::string_view anchorType, std::string_view itemId) const;

    std::vector<Engine::Ref<DecorationAnchor>> m_Anchors;
    std::string m_ControllerId;
    Engine::Ref<DecorationBuilder> m_DecorationBuilder;
    Engine::Ref<DecorationAnchor> m_CurrentAnchor;
};
