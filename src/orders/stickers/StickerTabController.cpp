#include "orders/stickers/StickerTabController.h"

#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/touch/TouchManager.h"

#include <algorithm>

void StickerTab::Describe(Engine::Class<StickerTab>& type) {
    type.Base<UIButton>().Field("scrollData", &StickerTab::m_ScrollData).Needed();
    type.Field("frontSprite", &StickerTab::m_FrontSprite).Field("behindSprite", &StickerTab::m_BehindSprite);
}

void StickerTabController::Describe(Engine::Class<StickerTabController>& type) {
    using Self = StickerTabController;
    type.Base<UIPanel>().Field("scrollItemController", &Self::m_ScrollItemController);
    type.Field("depthBetweenStickerTabs", &Self::m_DepthBetweenStickerTabs);
    type.Field("selectedStickerTab", &Self::m_SelectedStickerTab).Field("reopeningTime", &Self::m_ReopeningTime);
}

void StickerTabController::OnCreated() {
    for (const auto& subject : m_SubjectsList)
        if (auto* tab = dynamic_cast<StickerTab*>(subject.Get())) {
            if (tab->GetObject().GetParent() != &GetObject())
                tab->GetObject().SetParent(&GetObject(), Engine::Keep::World);
            m_StickerTabs.emplace_back(tab);
        }
    if (!m_StickerTabs.empty()) m_SelectedStickerTab = m_StickerTabs.front();
    ReorderStickerTabs(m_SelectedStickerTab.Get());
}

void StickerTabController::OnStarted() {
    UIPanel::OnStarted();
    ReorderStickerTabs(m_SelectedStickerTab.Get()); // now the tabs have their looks
    SetScrollData(m_SelectedStickerTab.Get());
}

void StickerTabController::OnUpdate() {
    const bool isWaiting = m_ReopeningTime > 0.0f && IsHidden() && !TouchManager::Instance().IsPlayerBusy();
    m_IdleTime = isWaiting ? m_IdleTime + Engine::Time::Delta() : 0.0f;
    if (m_IdleTime > m_ReopeningTime) Show(true, true, false);
}

void StickerTabController::OnNotify(ISubject& subject, const Engine::Value& args) {
    auto* tab = dynamic_cast<StickerTab*>(&subject);
    if (!tab || !tab->IsFired(subject, args)) return;
    if (tab == m_SelectedStickerTab.Get())
        Toggle(IsHidden());
    else
        SelectTab(*tab);
}

void StickerTabController::SelectTab(StickerTab& stickerTab) {
    m_SelectedStickerTab = &stickerTab;
    ReorderStickerTabs(&stickerTab);
    SetScrollData(&stickerTab);
    Show(true, true, false);
}

void StickerTabController::ReorderStickerTabs(const StickerTab* latestStickerTab) {
    std::erase_if(m_StickerTabs, [](const auto& tab) { return !tab; });
    std::ranges::stable_partition(m_StickerTabs, [&](const auto& tab) { return tab.Get() == latestStickerTab; });
    int place = 0;
    for (const auto& tab : m_StickerTabs) {
        tab->ShowInFront(tab.Get() == latestStickerTab);
        Engine::Transform& transform = tab->GetTransform();
        transform.SetLocalPosition({transform.GetLocalPosition().XY(), m_DepthBetweenStickerTabs * float(place++)});
    }
}

void StickerTabController::SetScrollData(const StickerTab* latestStickerTab) {
    if (m_ScrollItemController && latestStickerTab)
        m_ScrollItemController->SetScrollData(latestStickerTab->GetScrollData());
}
